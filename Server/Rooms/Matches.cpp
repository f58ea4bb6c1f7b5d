#include "Server/Rooms/RoomServer.h"

#include <algorithm>

// The functions of `RoomServer` that prepare and run the matches.

namespace Local {

using enum Room::Stage;

/// Applies a client's changes to the properties of its room. A client can only do two things, each once: the creator can start the match,
/// and each player can confirm that they have seen the result.
void RoomServer::ApplyClientProperties(PlayerSession& player, const QString& pairs)
{
    auto& room = *player.CurrentRoom;
    const auto asked = Records::Read(pairs);
    if (asked.contains("Start") && player.Connection == room.Creator && room.CurrentStage == Full)
        PrepareMatch(room);
    const auto resultSeen = "WinnerCreated_" + player.Id;
    if (asked.contains(resultSeen) && !player.HasSeenResult) {
        player.HasSeenResult = true;
        UpdateProperties(room, {{resultSeen, "Seen"}});
    }
}

void RoomServer::PrepareMatch(Room& room)
{
    // Each client shows the opponent for four seconds, and then reports that its player is ready. If a report is missing after
    // `longestWaitForPlayers`, the match is cancelled.
    constexpr double longestWaitForPlayers = 10;
    const auto chosenOpener = room.Properties.value("FirstTurn") == "2" ? 2 : 1;
    const auto opener = FixedOpener != 0 ? FixedOpener : chosenOpener;
    _lobby.SetStage(room, Starting);
    room.Match.emplace(DealerServiceFor(room), opener, Dealer::Rules::Of(room.Properties.value("GameVariant")));
    const auto removeMissingPlayer = [this, &room] {
        auto* missing = *std::ranges::find(room.Players, false, &PlayerSession::IsAtTable);
        LeaveRoomAndNotify(*missing);
    };
    Links.After(longestWaitForPlayers, room.IfStageIsUnchanged(removeMissingPlayer));
    for (const auto* player : room.Players)
        Links.SetPreferred(player->Connection, true);
    UpdateProperties(room, {{"Start", room.Players.front()->Id}});
}

Dealer::Service RoomServer::DealerServiceFor(Room& room)
{
    // If a client sends nothing for this many seconds after a ping, the server closes the connection. This limit is slightly longer than
    // the ten seconds after which the client itself closes a silent connection.
    static constexpr double longestWaitForPong = 10.5;
    return {
        .UpdateRoom = [this, &room](const Records::Properties& changes) { UpdateProperties(room, changes); },
        .After
        = [this, &room](double seconds, std::function<void()> action) { Links.After(seconds, room.IfStageIsUnchanged(std::move(action))); },
        .WhenReachable =
            [this, &room](int seat, std::function<void()> action) {
                const auto* player = *std::ranges::find(room.Players, seat, &PlayerSession::Seat);
                Links.PingThen(player->Connection, room.IfStageIsUnchanged(std::move(action)));
                Links.CloseIfSilent(player->Connection, longestWaitForPong);
            },
        .NewDeck = [this] { return FixedDeck.empty() ? CharbargTable::Shuffle(Chance) : FixedDeck; },
        .Now = [this] { return Links.Now(); },
    };
}

/// Marks the player as ready, and starts the match if both players are ready.
void RoomServer::SitDown(PlayerSession& player)
{
    auto& room = *player.CurrentRoom;
    player.IsAtTable = true;
    if (!std::ranges::all_of(room.Players, &PlayerSession::IsAtTable))
        return;
    _lobby.SetStage(room, Playing);
    room.Match->Begin();
}

/// Applies a move of the form "id|seat|card-card-…".
void RoomServer::ApplyMove(const PlayerSession& player, const QString& move)
{
    const auto fields = move.split('|');
    const auto isOwnMove = fields.size() == 3 && fields[0] == player.Id && fields[1] == QString::number(player.Seat);
    if (player.CurrentRoom->CurrentStage != Playing || !isOwnMove)
        return;
    CharbargTable::CardIds cards;
    for (const auto& card : fields[2].split('-'))
        cards.push_back(card.toInt());
    player.CurrentRoom->Match->Move(player.Seat, cards);
}

} // namespace Local
