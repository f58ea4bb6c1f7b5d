#pragma once

#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/RoomWorld.h"

/// The local player of an online match, with or without a scene.
namespace OnlinePlayer {

/// Logs in and waits for the room server; `step` lets a frame pass. Says whether a search can begin.
bool LogInWithCoins(const std::function<void()>& step);
/// As the buttons of the menu do. Tables go by their ids in `TableCatalogue`.
void SearchForMatch(int tableId = 1);
/// One tap towards the move that a `Peer` would make, if there is one.
void TapTowardsMove(const Players::Fingers& fingers = {});

/// The cards of this device as the server writes them.
QString CardsData();
/// "18-7"
QString Totals();
/// The seats that are marked as winners, such as "1"; empty while the match goes on.
QString WinnerSeats();
/// At the menu, with nothing left of a search or a match.
bool IsIdleAtMenu();

} // namespace OnlinePlayer

/// The player is logged in, has coins, and can meet peers.
class MatchWorld : public RoomWorld {
protected:
    MatchWorld();

    /// The peer's next search is for this table.
    static void Choose(Peer& rival, int tableId);
    /// The peer opens a room for this table and the player joins. Says whether the cards were dealt.
    bool StartMatch(Peer& rival, int tableId = 1);
    /// Plays until it comes true. Says whether it did in time.
    bool PlayUntil(const std::function<bool()>& isTrue, float atMost = 120);

    static int Coins();
};
