#include "Server/Rooms/Lobby.h"

#include <algorithm>

namespace Local {

using enum Room::Stage;

bool Lobby::IsDeserted() const
{
    // Longer than any turn or pause, so a room without messages for this long has no running match.
    constexpr double longestSilence = 60;
    return std::ranges::all_of(_rooms, [&](const auto& entry) { return entry.second->LastMessageAt + longestSilence < _clock.Now(); });
}

Room* Lobby::Create(const QString& options)
{
    // Limit the length of the options, because most of them are sent again with every update of the room.
    constexpr qsizetype longestOptions = 1024;
    const auto fields = options.split(u'æ');
    const auto hasSeparators = options.contains(u'µ') || options.contains(u'¶');
    if (options.size() > longestOptions || fields.size() != 7 || hasSeparators)
        return nullptr;
    const auto &name = fields[0], &isOpen = fields[1], &isVisible = fields[2], &properties = fields[5], &lobbyKeys = fields[6];
    if (name.isEmpty() || _rooms.contains(name))
        return nullptr;
    const auto created = std::make_shared<Room>();
    _rooms[name] = created;
    auto& room = *created;
    room.Name = name;
    room.Properties = Records::Read(properties, '^', '*');
    room.LobbyKeys = lobbyKeys.split('^');
    // Remove the properties that the creator must not choose, such as the cards, the turn, the scores and the result. Otherwise, the
    // creator could win by including a result.
    for (const auto* key :
        {"cardsData", "Turn", "GameState", "DropedId", "scores", "TotalScore", "FinalScore", "RoundFinish", "GlobalLoading"})
        room.Properties.remove(key);
    room.Properties.removeIf([](Records::Properties::iterator pair) { return pair.key().startsWith("WinnerCreated_"); });
    if (Records::IsTrue(isOpen))
        SetStage(room, Records::IsTrue(isVisible) ? Listed : Hidden);
    return &room;
}

/// Returns whether the room is for Charbarg and was created by another player. The server can't run other games. After a player
/// reconnects, their own room can still be open, because their previous connection is dead but not closed yet.
static bool CanJoin(const PlayerSession& player, const Room& room)
{
    return room.Properties.value("GameType") == "Charbarg" && room.Players.front()->Id != player.Id;
}

Room* Lobby::FindByName(const QString& nameAndVariant, const PlayerSession& player) const
{
    const auto name = nameAndVariant.section('_', 0, 0), variant = nameAndVariant.section('_', 1);
    const auto found = _rooms.find(name);
    if (found == _rooms.end())
        return nullptr;
    auto& room = *found->second;
    const auto isOpen = room.CurrentStage == Hidden || room.CurrentStage == Listed;
    const auto isWanted = room.Properties.value("GameVariant") == variant;
    return isOpen && isWanted && CanJoin(player, room) ? &room : nullptr;
}

/// Returns whether other players are paired before this one. This applies to players whose `EarlyLeaves` is greater than 1, because
/// anybody may have to leave once. It also applies to newly connected players, because they may have reconnected to reset that number.
bool Lobby::IsPairedLast(const PlayerSession& player) const
{
    return player.EarlyLeaves > 1 || _clock.Now() < player.ArrivedAt + Probation;
}

Room* Lobby::FindAny(const QString& expectedPairs, const PlayerSession& player) const
{
    // A player for whom `IsPairedLast` is true can only be paired in a room that has been listed for this many seconds. Don't increase
    // this number, because the room's creator may leave after five seconds if nobody joins.
    constexpr double precedenceOfOthers = 5;
    auto expected = Records::Read(expectedPairs);
    expected.remove("test");
    const auto fits = [&](const Room* room) {
        const auto mustWait = IsPairedLast(player) || IsPairedLast(*room->Players.front());
        const auto hasWaited = room->ListedAt + precedenceOfOthers <= _clock.Now();
        const auto isAsExpected = [&](const QString& key) { return room->Properties.value(key) == expected.value(key); };
        return CanJoin(player, *room) && (!mustWait || hasWaited) && std::all_of(expected.keyBegin(), expected.keyEnd(), isAsExpected);
    };
    const auto found = std::ranges::find_if(_listed, fits);
    return found == _listed.end() ? nullptr : *found;
}

void Lobby::SetOpen(Room& room, bool isOpen)
{
    if (room.CurrentStage <= Listed)
        SetStage(room, isOpen ? std::max(room.CurrentStage, Hidden) : Closed);
}

void Lobby::SetVisible(Room& room, bool isVisible)
{
    if (room.CurrentStage <= Listed)
        SetStage(room, isVisible ? Listed : std::min(room.CurrentStage, Hidden));
}

void Lobby::SetStage(Room& room, Room::Stage stage)
{
    if (stage == room.CurrentStage)
        return;
    if (room.CurrentStage == Listed)
        std::erase(_listed, &room);
    room.CurrentStage = stage;
    if (stage == Listed) {
        _listed.push_back(&room);
        room.ListedAt = _clock.Now();
    }
    if (stage == Playing)
        for (auto* player : room.Players)
            player->EarlyLeaves = 0;
}

void Lobby::EndRoom(Room& room, PlayerSession& leaver)
{
    if (room.CurrentStage == Full || room.CurrentStage == Starting)
        ++leaver.EarlyLeaves;
    SetStage(room, Over);
}

} // namespace Local
