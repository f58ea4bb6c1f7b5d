#pragma once

#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/RoomWorld.h"

/// Controls the local player in online matches, with or without a scene.
namespace OnlinePlayer {

/// Logs in, connects to the room server and gives the player a million coins. `step` must run one frame. Returns whether the player can
/// search for a match.
bool LogInWithCoins(const std::function<void()>& step);
/// Starts a search as the menu's buttons do. `tableId` is an id in `TableCatalogue`.
void SearchForMatch(int tableId = 1);
/// Taps one card of the move that a `Peer` would make. Does nothing if it isn't the player's turn.
void TapTowardsMove(const Players::Fingers& fingers = {});

/// Returns the positions of all cards on this device, in the server's format.
QString CardsData();
/// Returns the total scores of seats 1 and 2, such as "18-7".
QString Totals();
/// Returns the seats of the winners, such as "1", or an empty string during the match.
QString WinnerSeats();
/// Returns whether the player is at the menu, with nothing left of a search or a match.
bool IsIdleAtMenu();

} // namespace OnlinePlayer

/// A test fixture in which the player is logged in, has coins and can play against a `Peer`.
class MatchWorld : public RoomWorld {
protected:
    MatchWorld();

    /// Sets the table for the peer's next search.
    static void Choose(Peer& rival, int tableId);
    /// Lets the peer open a room for this table, and the player join it. Returns whether the cards were dealt.
    bool StartMatch(Peer& rival, int tableId = 1);
    /// Makes the player's moves until `isTrue` returns true, but for at most `atMost` seconds. Returns the result of `isTrue`.
    bool PlayUntil(const std::function<bool()>& isTrue, float atMost = 120);

    static int Coins();
};
