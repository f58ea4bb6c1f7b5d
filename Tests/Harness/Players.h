#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <functional>
#include <QString>

/// "10S"
QString NameOf(GameEntity card);

/// Plays offline games without a scene.
namespace Players {

void StartGame(TypeOfGame type);

/// Plays a match against the computer and returns to the menu. `act` is the local player, called every frame.
/// Gives the seat that has won; 0 if there was no end to it.
int PlayMatch(TypeOfGame type, const std::function<void()>& act);

/// How a player touches the game; by itself, without a scene.
struct Fingers {
    std::function<void(GameEntity card)> Tap = [](GameEntity card) { card.Set<Clicked>(); };
    std::function<void(ChangeTurnMode button)> Press = [](ChangeTurnMode button) { game.Replace<CassionoChangeTurn>(button); };
};

/// One touch of the local player, who knows no rules and taps whatever can be tapped. Says whether there was
/// anything to do.
bool TapRandomly(const Fingers& fingers = {});
/// The same for both seats, without the computer.
bool TapRandomlyForBoth();
/// Another computer plays for the local player.
bool LeaveToComputer();

/// Lays these cards out in a running game, and no others. A card is written as its rank and suit: "10D";
/// "AD/4" belongs to a build of four.
struct Position {
    QString FirstHand;
    QString SecondHand;
    QString Table;
};
void LayOutCards(const Position& position);
GameEntity CardCalled(const QString& name);
/// The names of the cards, sorted.
QString NamesOf(const std::vector<GameEntity>& cards);

} // namespace Players
