/*
 * Keeps one pending request per player and moves it through three states: waiting for a search,
 * counting down, and answered. OnRoomMessage adds requests, and removes them when a moderator
 * answers first. Step advances the search, then the countdowns, and broadcasts a verdict when one
 * runs out. The search covers one room at a time and continues across steps through
 * `_searchedRoom` and `_uncheckedPlayers`.
 */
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
    // Searching first lets a request with no moderator around be answered in this same step, as
    // its countdown starts at 0.
    SearchForModerators();
    for (auto& [player, request] : _requests) {
        if (!request.SecondsLeft)
            continue;
        *request.SecondsLeft -= seconds;
        if (*request.SecondsLeft < 0)
            AnswerRequestToChat(player, request.Room);
    }
    // Removes the requests answered above. Those still waiting for a search count as 0 and stay.
    std::erase_if(_requests, [](const auto& entry) { return entry.second.SecondsLeft.value_or(0) < 0; });
}

/// Looks for a moderator in the rooms where players have just asked for permission to chat, one room after another. Each step checks only
/// a few players, because each check reads the player's data, and a room can have thousands of players.
void AutoModerator::SearchForModerators()
{
    constexpr int checksPerStep = 2;
    constexpr double secondsForModerators = 30;
    if (_uncheckedPlayers.isEmpty()) {
        const auto next = std::ranges::find_if(_requests, [](const auto& entry) { return !entry.second.SecondsLeft; });
        if (next == _requests.end())
            return;
        _searchedRoom = next->second.Room;
        _uncheckedPlayers = _relay.PlayersIn(_searchedRoom);
    }
    for (int checks = 0; checks < checksPerStep && !_uncheckedPlayers.isEmpty(); ++checks)
        if (IsModerator(_uncheckedPlayers.takeLast()))
            return FinishSearch(secondsForModerators);
    if (_uncheckedPlayers.isEmpty())
        FinishSearch(0);
}

void AutoModerator::FinishSearch(double secondsUntilAnswer)
{
    _uncheckedPlayers.clear();
    // Requests that arrived from this room during the search share its result. Later ones have no
    // countdown yet and cause a new search.
    for (auto& [player, request] : _requests)
        if (!request.SecondsLeft && request.Room == _searchedRoom)
            request.SecondsLeft = secondsUntilAnswer;
}

bool AutoModerator::IsModerator(const QString& player) const
{
    // The added dashes make whole ids match, so "12" isn't found in "-312-".
    const auto administrators = '-' + _server.TitleSetup.Text("ModeratorsIds") + '-';
    return administrators.contains('-' + player + '-') || HasUserData(player, "ChatModerator");
}

bool AutoModerator::HasUserData(const QString& player, const QString& key) const
{
    return _server.Get<PlayFabPart>().UserData(player).contains(key);
}

void AutoModerator::AnswerRequestToChat(const QString& player, const QString& room) const
{
    const auto verdict = HasUserData(player, "Mute") ? "%False%" : "%True%";
    _relay.Broadcast({"F%LicenseCheck" + player + verdict + Id, "Global", Id, room, VlmKeyCodes::Global});
}

} // namespace Local
