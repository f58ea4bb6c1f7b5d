#pragma once

#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/RoomWorld.h"

/// Controls the local player in online matches, with or without a scene.
namespace OnlinePlayer {

/// Logs in, connects to the room server and sets the player's coins to a million. `step` must run at least one frame. Returns whether the
/// player can search for a match.
bool LogInWithCoins(const std::function<void()>& step);
/// Starts a search, as the menu's buttons do. `tableId` is an id in `TableCatalogue`.
void SearchForMatch(int tableId = 1);
/// Taps at most one card of the move that a `Peer` would make. Call it repeatedly to complete the move.
void TapTowardsMove(const Players::Fingers& fingers = {});

/// Returns the positions of all cards on this device, in the server's format.
QString CardsData();
/// Returns the total scores of seats 1 and 2, such as "18-7".
QString Totals();
/// Returns the seats of the winners, such as "1", or an empty string if nobody has won yet.
QString WinnerSeats();
/// Returns whether the player is at the menu, and nothing is left of a search or match, such as the room or the cards.
bool IsIdleAtMenu();

} // namespace OnlinePlayer

/// A test fixture in which the player is logged in, has coins and can play against a `Peer`.
class MatchWorld : public RoomWorld {
protected:
    MatchWorld();

    /// Selects table 2, 3 or 4 for the peer's next searches. Other ids have no effect.
    static void Choose(Peer& rival, int tableId);
    /// Lets the peer create a room for this table and the player join it. Returns whether the first turn has begun.
    bool StartMatch(Peer& rival, int tableId = 1);
    /// Plays for the player until `isTrue` returns true or `atMost` seconds have passed. Returns the last result of `isTrue`.
    bool PlayUntil(const std::function<bool()>& isTrue, float atMost = 120);

    static int Coins();
};
