#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <functional>
#include <QString>

/// Returns the rank and suit of a card, such as "10S".
QString NameOf(GameEntity card);

/// Plays matches against the computer, with or without a scene.
namespace Players {

void StartGame(TypeOfGame type);

/// Plays a match against the computer and returns to the menu. Calls `act` after every frame of the match, so that it can play for the
/// local player. Returns the winner's seat, or 0 if the match didn't end.
int PlayMatch(TypeOfGame type, const std::function<void()>& act);

/// Functions that tap a card and press a Cassino button. By default, they need no scene.
struct Fingers {
    std::function<void(GameEntity card)> Tap = [](GameEntity card) { card.Set<Clicked>(); };
    std::function<void(ChangeTurnMode button)> Press = [](ChangeTurnMode button) { game.Replace<CassionoChangeTurn>(button); };
};

/// Taps a random card or button for the local player. Returns false if nothing can be tapped now.
bool TapRandomly(const Fingers& fingers = {});
/// Like `TapRandomly`, but also plays for the computer's seat.
bool TapRandomlyForBoth();
/// Lets the computer play for the local player too, from their next turn on.
bool LeaveToComputer();

/// The cards in both hands and on the table, separated by spaces. A card is written as its rank and suit, such as "10D". "AD/4" is an ace
/// that belongs to a build of four.
struct Position {
    QString FirstHand;
    QString SecondHand;
    QString Table;
};
/// Moves these cards to the hands and the table, and removes all others from play. The cards must already exist, as in a running match.
void LayOutCards(const Position& position);
GameEntity CardCalled(const QString& name);
/// Returns the names of the cards, sorted and separated by spaces.
QString NamesOf(const std::vector<GameEntity>& cards);

} // namespace Players
