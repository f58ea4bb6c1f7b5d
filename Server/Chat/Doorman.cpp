/*
 * Answers chat requests in public rooms, leaving a moderator who is present the first turn. OnSaid
 * stores a request or drops one that a moderator has answered, and Step counts the rest down and
 * broadcasts the verdict.
 */
#include "Server/Chat/Doorman.h"

#include "Server/PlayFab/PlayFabPart.h"

namespace Local {

void Doorman::OnSaid(const VlmNetworkMessage& said)
{
    static const QString answer = "F%LicenseCheck";
    if (!IsOnDuty || !IsPublicRoom(said.channel))
        return;
    if (said.content.startsWith("CL%")) {
        const auto isWatched = std::ranges::any_of(_relay.PlayersIn(said.channel), [this](const QString& id) { return IsModerator(id); });
        // A player who asks again keeps the first entry and its countdown, because emplace doesn't
        // overwrite.
        _requests.emplace(said.sender, Request{said.channel, isWatched ? 30. : 0.});
    } else if (said.content.startsWith(answer) && IsModerator(said.sender)) {
        // "F%LicenseCheckabc%True%" leaves "abc", the player whose request is settled.
        _requests.erase(said.content.mid(answer.size()).section('%', 0, 0));
    }
}

void Doorman::Step(double seconds)
{
    for (auto& [player, request] : _requests)
        if ((request.SecondsLeft -= seconds) < 0)
            Answer(player, request.Room);
    // Erasing inside the loop above would invalidate its iterator.
    std::erase_if(_requests, [](const auto& entry) { return entry.second.SecondsLeft < 0; });
}

bool Doorman::IsModerator(const QString& player) const
{
    // The added dashes make only whole ids match: "12" isn't found in "-123-45-".
    const auto administrators = '-' + _server.TitleSetup.Data().value("ModeratorsIds") + '-';
    return administrators.contains('-' + player + '-') || HasUserData(player, "ChatModerator");
}

bool Doorman::HasUserData(const QString& player, const QString& key) const
{
    return _server.Get<PlayFabPart>().UserData(player).contains(key);
}

void Doorman::Answer(const QString& player, const QString& room) const
{
    const auto verdict = HasUserData(player, "Mute") ? "%False%" : "%True%";
    _relay.Broadcast({"F%LicenseCheck" + player + verdict + Id, "Global", Id, room, VlmKeyCodes::Global});
}

} // namespace Local
