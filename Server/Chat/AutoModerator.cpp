#include "Server/Chat/AutoModerator.h"

#include "Server/PlayFab/PlayFabPart.h"

namespace Local {

void AutoModerator::OnRoomMessage(const VlmNetworkMessage& said)
{
    static const QString answer = "F%LicenseCheck";
    if (!IsOnDuty || !IsPublicRoom(said.channel))
        return;
    if (said.content.startsWith("CL%"))
        _requests.emplace(said.sender, Request{said.channel});
    else if (said.content.startsWith(answer) && IsModerator(said.sender))
        _requests.erase(said.content.mid(answer.size()).section('%', 0, 0));
}

void AutoModerator::Step(double seconds)
{
    LookForModerators();
    for (auto& [player, request] : _requests)
        if (request.SecondsLeft && (*request.SecondsLeft -= seconds) < 0)
            Answer(player, request.Room);
    std::erase_if(_requests, [](const auto& entry) { return entry.second.SecondsLeft.value_or(0) < 0; });
}

/// Looks whether a moderator is in the room, in one room after the other. For each player that takes a look into the data, and there may be
/// thousands, so each step looks at a few only.
void AutoModerator::LookForModerators()
{
    constexpr int looksInAStep = 2;
    if (_unknown.isEmpty()) {
        const auto next = std::ranges::find_if(_requests, [](const auto& entry) { return !entry.second.SecondsLeft; });
        if (next == _requests.end())
            return;
        _room = next->second.Room;
        _unknown = _relay.PlayersIn(_room);
    }
    auto isWatched = false;
    for (int looks = 0; looks < looksInAStep && !_unknown.isEmpty() && !isWatched; ++looks)
        isWatched = IsModerator(_unknown.takeLast());
    if (isWatched)
        _unknown.clear();
    if (!_unknown.isEmpty())
        return;
    for (auto& [player, request] : _requests)
        if (!request.SecondsLeft && request.Room == _room)
            request.SecondsLeft = isWatched ? 30 : 0;
}

bool AutoModerator::IsModerator(const QString& player) const
{
    const auto administrators = '-' + _server.TitleSetup.Text("ModeratorsIds") + '-';
    return administrators.contains('-' + player + '-') || HasUserData(player, "ChatModerator");
}

bool AutoModerator::HasUserData(const QString& player, const QString& key) const
{
    return _server.Get<PlayFabPart>().UserData(player).contains(key);
}

void AutoModerator::Answer(const QString& player, const QString& room) const
{
    const auto verdict = HasUserData(player, "Mute") ? "%False%" : "%True%";
    _relay.Broadcast({"F%LicenseCheck" + player + verdict + Id, "Global", Id, room, VlmKeyCodes::Global});
}

} // namespace Local
