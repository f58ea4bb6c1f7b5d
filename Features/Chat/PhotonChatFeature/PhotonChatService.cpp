/*
 * Connects the chat's senders to the relay and passes on what the relay reports. Ordinary outgoing
 * messages enter `_outbox`, while paid ones go through `PaidMessages`. Incoming messages first
 * acknowledge whatever they echo, and then become events or, if they are private commands from
 * someone else, are executed. `_channels` follows the relay's reports, and the paid messages rely
 * on it to know whether the public room is open.
 */
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

/// Returns whether the debug setting "Redirector" is on. Despite its name, it redirects nothing. It only makes the chat ignore everything
/// from the relay except private messages.
static bool IsRedirector()
{
    return GameController::instance().Redirector;
}

void PhotonChatService::Connect()
{
    if (!VelloranMirror::IsConnected())
        VelloranMirrorClientManager::instance().JoinServer();
}

void PhotonChatService::EnterPublicRoom()
{
    VelloranMirrorClientManager::Subscribe(VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::LeavePublicRoom()
{
    // The waiting room messages are dropped too. Otherwise, the outbox would still send them after
    // the player has left.
    const auto room = VelloranMirrorService::PublicRoomChannel();
    instance()._outbox.DropMessagesTo(room);
    VelloranMirrorClientManager::Unsubscribe(room);
    Windows::Close(PublicRoomWindow);
}

bool PhotonChatService::IsInPublicRoom()
{
    // This becomes true only when the relay reports the channel, not when `EnterPublicRoom` asks
    // for it. Callers that need the room must wait, as `PaidMessages` does.
    return instance()._channels.contains(VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::SendPublicMessage(const QString& message)
{
    instance()._outbox.Add({message, VelloranMirrorService::PublicRoomChannel()});
}

void PhotonChatService::SendPublicMessageForGems(const QString& message, int price, std::function<void()> onDelivered)
{
    PaidMessages::Send(VlmKeyCodes::Global, message, price, std::move(onDelivered));
}

void PhotonChatService::SendPublicMessage_Groups(const QString& message)
{
    if (const auto* group = core.Find<CurrentGroupData>())
        instance()._outbox.Add({message, VelloranMirrorService::GroupRoomChannel(group->Name)});
}

void PhotonChatService::TellGroupOfRemoval()
{
    // The notice is turned off because the player didn't write this message. Without a current
    // group, nothing is sent.
    if (const auto* group = core.Find<CurrentGroupData>())
        instance()._outbox.Add(
            {.Text = Removal, .Recipient = VelloranMirrorService::GroupRoomChannel(group->Name), .NeedsWaitNotice = false});
}

void PhotonChatService::SendMessageToUser(const QString& userPlayfabId, const QString& msg, std::function<void()> onDelivered)
{
    // The id becomes the last field, which makes a command's name the second to last. From player
    // A1, "RemoveMeRequest" becomes "RemoveMeRequest|A1", and the receiver compares A1 with the
    // sender. The outbox stores the text with the id, so that it equals the echo.
    const auto text = msg + '|' + BackendService::LocalId();
    instance()._outbox.Add({.Text = text, .Recipient = userPlayfabId, .IsPrivate = true, .OnDelivered = std::move(onDelivered)});
}

bool PhotonChatService::IsBlocked(const QString& playerId)
{
    // A person can be known by two ids, and a match with either one blocks them. The check for an
    // empty id below keeps it from matching an entry in which one of the two is empty.
    const auto isPlayer = [&](CoreEntity person) {
        const auto& blocked = person.Get<BlockedPerson>();
        return blocked.PlayfabId == playerId || blocked.IdAtOtherBackend == playerId;
    };
    return !playerId.isEmpty() && std::ranges::any_of(core.All<BlockedPerson>(), isPlayer);
}

bool PhotonChatService::IsChatBot(const QString& playerId)
{
    // Without the first check, an empty id would count as the bot whenever the setting is empty.
    return !playerId.isEmpty() && playerId == Configuration::Text("Chat/BotId");
}

void PhotonChatService::OnVlConnected()
{
    if (IsRedirector())
        return;
    _outbox.OnConnected();
    core.Create<OnPhotonChatConnected>();
}

void PhotonChatService::OnVlDisconnected()
{
    if (IsRedirector())
        return;
    // Subscriptions belong to the lost connection. If they were kept, `IsInPublicRoom` would stay
    // true and a paid message would wait for its full deadline.
    _channels.clear();
    _outbox.OnDisconnected();
}

void PhotonChatService::OnVlGetMessages(const QString& channelName, const QString& sender, const QString& message)
{
    if (IsRedirector())
        return;
    // Both calls ignore messages that they aren't waiting for, so everything from the channel can
    // be passed to them.
    PaidMessages::Acknowledge(sender, message);
    _outbox.Acknowledge(sender, message, channelName);
    core.Create<OnPhotonChatGetPublicMessages>(channelName, QStringList{sender}, QStringList{message});
}

void PhotonChatService::OnVlPrivateMessage(const QString& sender, const QString& message, const QString& channelName, int /*type*/)
{
    // This one answer gets through from a blocked player, so that the removal of a friend can
    // still be completed. The parentheses matter: without them, `'|'` would be added to a
    // character pointer instead of being joined to the text.
    const auto confirmsEndOfFriendship = message == ChatCommands::RemoveMeResponse + ('|' + sender);
    const auto isIgnored = IsBlocked(sender) && !confirmsEndOfFriendship;
    if (isIgnored)
        return;
    PaidMessages::Acknowledge(sender, message);
    // Takes everything after the first colon, so "A1:B2" gives "B2". The outbox stores the bare
    // player id as the recipient.
    const auto recipient = channelName.section(':', 1);
    _outbox.Acknowledge(sender, message, recipient);
    // The player's own chat messages continue as events, which is how they appear on screen. The
    // player's own commands stop after the acknowledgement, because they are meant for the other
    // client.
    if (!ChatCommands::IsCommandChatMessage(message))
        core.Create<OnPhotonChatGetPrivateMessages>(sender, message, channelName);
    else if (sender != BackendService::LocalId())
        ChatCommands::ExecuteCommand(message, sender);
}

void PhotonChatService::OnVlSubscribed(const QStringList& channels)
{
    constexpr QChar separator = u'ô';
    // Each report replaces the whole list, also after an unsubscription. Joining and splitting
    // breaks up entries that hold several names, so "AôB" and "C" become A, B and C.
    if (!IsRedirector())
        _channels = channels.join(separator).split(separator);
}

void PhotonChatService::OnVlStatusUpdate(const QString& user, int status)
{
    if (!IsRedirector())
        core.Create<OnPhotonChatStatusUpdate>(user, status);
}

void PhotonChatService::OnVlUserSubscribed(const QString& channel, const QString& user)
{
    // Other users' arrivals and departures don't touch `_channels`, which holds only the player's
    // own subscriptions.
    if (!IsRedirector())
        core.Create<OnPhotonUserSubscribed>(channel, user);
}

void PhotonChatService::OnVlUserUnsubscribed(const QString& channel, const QString& user)
{
    if (!IsRedirector())
        core.Create<OnPhotonUserUnSubscribed>(channel, user);
}
