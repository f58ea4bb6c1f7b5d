#include "Server/Rooms/RoomServer.h"

#include <algorithm>

// From the start mark to the last move.

namespace Local {

using enum Room::Stage;

/// A client may write only two things into its room, each once: the creator that the match starts, and each player that he has seen
/// the result.
void RoomServer::SetMarks(PlayerSession& guest, const QString& pairs)
{
    auto& room = *guest.In;
    const auto asked = Records::Read(pairs);
    if (asked.contains("Start") && guest.Connection == room.Creator && room.Now == Full)
        StartMatch(room);
    if (const auto seen = "WinnerCreated_" + guest.Id; asked.contains(seen) && !std::exchange(guest.HasSeenResult, true))
        Push(room, {{seen, "Seen"}});
}

void RoomServer::StartMatch(Room& room)
{
    // The players count down from 4 and then sit down at the table. If a client stands still for longer than this, there is no
    // match.
    constexpr double longestWaitForPlayers = 10;
    const auto opener = FixedOpener != 0 ? FixedOpener : room.Properties.value("FirstTurn") == "2" ? 2 : 1;
    _lobby.Turn(room, Starting);
    room.Match.emplace(ServiceOf(room), opener, Dealer::Table::Of(room.Properties.value("GameVariant")));
    Links.After(longestWaitForPlayers,
        room.AtThisStage([this, &room] { Dismiss(**std::ranges::find(room.Guests, false, &PlayerSession::IsAtTable)); }));
    for (const auto* player : room.Guests)
        Links.SetPreferred(player->Connection, true);
    Push(room, {{"Start", room.Guests.front()->Id}});
}

Dealer::Service RoomServer::ServiceOf(Room& room)
{
    // Seconds that a client has to show that it listens. After that it has given up the connection itself.
    static constexpr double longestWaitForLife = 10.5;
    return {
        .Push = [this, &room](const Records::Properties& changes) { Push(room, changes); },
        .After = [this, &room](double seconds, std::function<void()> act) { Links.After(seconds, room.AtThisStage(std::move(act))); },
        .OnceHeard =
            [this, &room](int seat, std::function<void()> act) {
                const auto* guest = *std::ranges::find(room.Guests, seat, &PlayerSession::Seat);
                Links.PingThen(guest->Connection, room.AtThisStage(std::move(act)));
                Links.CloseIfSilent(guest->Connection, longestWaitForLife);
            },
        .NewDeck = [this] { return FixedDeck.empty() ? CharbargTable::Shuffle(Chance) : FixedDeck; },
        .Now = [this] { return Links.Now(); },
    };
}

void RoomServer::Deal(Room& room)
{
    _lobby.Turn(room, Playing);
    room.Match->Begin();
}

/// "id|seat|card-card-…"
void RoomServer::Move(const PlayerSession& guest, const QString& move)
{
    const auto fields = move.split('|');
    if (guest.In->Now != Playing || fields.size() != 3 || fields[0] != guest.Id || fields[1] != QString::number(guest.Seat))
        return;
    CharbargTable::CardIds cards;
    for (const auto& card : fields[2].split('-'))
        cards.push_back(card.toInt());
    guest.In->Match->Move(guest.Seat, cards);
}

} // namespace Local
