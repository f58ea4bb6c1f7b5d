#pragma once

#include "Features/Contexts.h"
#include "Features/GameModesFeature/Components.h"

/// Plays offline games without a scene, for both seats.
namespace Players {

void StartGame(TypeOfGame type);

/// One touch of the player in turn, who knows no rules and taps whatever can be tapped. Says whether there
/// was anything to do.
bool TapAtRandom();

/// Lays these cards out in a running game, and no others. A card is written as its rank and suit: "10D".
struct Position {
    QString FirstHand;
    QString SecondHand;
    QString Table;
};
void Lay(const Position& position);
GameEntity CardCalled(const QString& name);
/// The names of the cards, sorted.
QString NamesOf(const std::vector<GameEntity>& cards);

} // namespace Players
