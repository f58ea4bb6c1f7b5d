/*
 * Keeps the chat connection open and restores the player's chat state on each new one.
 * `KeepOnline` calls `JoinServer` regularly; once connected, `IdentifyAndSubscribe` waits for the
 * player's id, sends it with the lasting messages, subscribes to the channels and then informs the
 * listeners. `_isIdentified` links the two halves: calls with a lasting effect record what they
 * want and send it at once only if the flag is set. Incoming messages take the opposite way,
 * through `ProcessSystemMessage` to the listeners.
 */
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

template <class Callback, class... Arguments>
static void CallChatListeners(Callback callback, const Arguments&... arguments)
{
    // Iterates over a copy, because a callback may add a listener or remove one, which would
    // invalidate iterators of the shared list.
    for (auto* listener : std::vector(VelloranMirrorService::_chatListeners))
        (listener->*callback)(arguments...);
}

static QString TextOrPlaceholder(const QString& message)
{
    return message.isEmpty() ? "Rdm msg0" : message;
}

void VelloranMirrorClientManager::Start()
{
    _keepingOnline = KeepOnline();
}

static bool MayBeOnline()
{
    return VelloranMirror::HasUniqueId() && core.Is<InternetAvailable>();
}

/// Checks every five seconds, and reopens a lost connection. Clients check at different times, so they don't all reconnect at once after a
/// server failure.
Routine VelloranMirrorClientManager::KeepOnline()
{
    while (true) {
        // The wait comes first, so the first attempt follows about five seconds after the start.
        // `JoinServer` is called even while connected, because it also notices a changed player
        // id.
        co_await Seconds(5);
        if (MayBeOnline() && !_isPaused)
            JoinServer();
    }
}

void VelloranMirrorClientManager::OnApplicationPause(bool isPaused)
{
    // Set before leaving, so that `KeepOnline` doesn't reopen the connection during the pause.
    // After the pause, the connection is reopened here without waiting for the next check.
    _isPaused = isPaused;
    if (isPaused)
        LeaveServer();
    else if (MayBeOnline())
        JoinServer();
}

void VelloranMirrorClientManager::JoinServer()
{
    if (!VelloranMirror::HasUniqueIdOrSayWhy())
        return;
    // The player logs in to both back ends, and the login that finishes last may change the player's id.
    const auto hasNewId = playfabId != BackendService::LocalId();
    // Before the first identification on a connection there is nothing to correct, because
    // `IdentifyAndSubscribe` will send the id that is current by then.
    if (_isIdentified && hasNewId) {
        VelloranMirror::SendUniqueId();
        SendIdentity();
    }
    const auto* server = core.Find<TransferToMirror>();
    // One port is enough: a TCP port of 0 and a UDP port of 7000 add up to 7000, so the server
    // counts as known. Only if both are 0 is it unknown.
    const auto isServerKnown = server && !server->address.isEmpty() && server->tcpPort + server->udpPort != 0;
    if (isServerKnown && !VelloranMirror::IsConnected())
        VelloranMirror::StartClient();
}

void VelloranMirrorClientManager::LeaveServer()
{
    VelloranMirror::StopClient();
}

void VelloranMirrorClientManager::OnClientConnected()
{
    _identifying = IdentifyAndSubscribe();
}

void VelloranMirrorClientManager::OnClientDisConnected()
{
    // Stops a routine that may still be waiting for the player's id, which would otherwise
    // identify the player without a connection. The flag is cleared before the listeners are
    // called, so that a `Subscribe` from a callback is only recorded for the next connection.
    _identifying.Stop();
    _isIdentified = false;
    CallChatListeners(&IVLchatListener::OnVlDisconnected);
}

Routine VelloranMirrorClientManager::IdentifyAndSubscribe()
{
    // The connection can be ready before the login has provided an id, so look again in each
    // frame.
    while (BackendService::LocalId().isEmpty())
        co_await NextFrame();
    // The id must go first, because messages sent before it are lost. Don't add a wait between
    // this call and the loop: `_isIdentified` is set from here on, so a channel added during the
    // wait would be sent by `Subscribe` and again by the loop.
    SendIdentity();
    for (const auto& channel : _channels)
        SendServerMessage(channel, VlmKeyCodes::Subscription);
    CallChatListeners(&IVLchatListener::OnVlConnected);
}

void VelloranMirrorClientManager::SendIdentity()
{
    // Must be set before the messages below, which carry it as their sender.
    playfabId = BackendService::LocalId();
    _isIdentified = true;
    SendServerMessage(playfabId, VlmKeyCodes::StorePlayfabId);
    for (const auto& [type, message] : _lastingMessages)
        SendServerMessage(message, type);
}

void VelloranMirrorClientManager::SendPublicMessage(const QString& message, const QString& channel) const
{
    VelloranMirror::Send({TextOrPlaceholder(message), "Global", playfabId, channel, VlmKeyCodes::Global});
}

void VelloranMirrorClientManager::SendPrivateMessage(const QString& message, const QString& recipient) const
{
    // The recipient takes the place that holds the channel in a public message, and the key code
    // tells the two apart.
    VelloranMirror::Send({TextOrPlaceholder(message), "", playfabId, recipient, VlmKeyCodes::Whisper});
}

void VelloranMirrorClientManager::SendServerMessage(const QString& message, int type) const
{
    VelloranMirror::Send({message, "", playfabId, "ServerMessage", type});
}

void VelloranMirrorClientManager::Subscribe(const QString& channel)
{
    auto& self = instance();
    // Each channel is listed at most once, so one `removeOne` is enough to unsubscribe, and a new
    // connection doesn't subscribe to it twice.
    if (self._channels.contains(channel))
        return;
    self._channels += channel;
    if (self._isIdentified)
        self.SendServerMessage(channel, VlmKeyCodes::Subscription);
}

void VelloranMirrorClientManager::Unsubscribe(const QString& channel)
{
    auto& self = instance();
    // An unknown channel isn't reported to the server. Without an identified connection, removing
    // it from the list is enough, as the next connection won't subscribe to it.
    const auto wasSubscribed = self._channels.removeOne(channel);
    if (wasSubscribed && self._isIdentified)
        self.SendServerMessage(channel, VlmKeyCodes::UnSubscription);
}

void VelloranMirrorClientManager::SendOnEveryConnection(int type, const QString& message)
{
    // Only the latest message of a type is kept. If the status changes from 2 to 1000 while
    // offline, the next connection sends just 1000.
    _lastingMessages[type] = message;
    if (_isIdentified)
        SendServerMessage(message, type);
}

void VelloranMirrorClientManager::SendGroupMembersToUpdateOnServer(const QString& data)
{
    SendOnEveryConnection(VlmKeyCodes::TeamMembers, data);
}

void VelloranMirrorClientManager::SendStatusToServer(int status)
{
    SendOnEveryConnection(VlmKeyCodes::StatusToServer, QString::number(status));
}

void VelloranMirrorClientManager::SendFriendListToServer(const QString& list)
{
    SendOnEveryConnection(VlmKeyCodes::FriendList, list);
}

void VelloranMirrorClientManager::ProcessSystemMessage(const VlmNetworkMessage& message)
{
    // Key codes without a case are ignored.
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        return CallChatListeners(&IVLchatListener::OnVlGetMessages, message.channel, message.sender, message.content);
    case VlmKeyCodes::Whisper:
        return CallChatListeners(&IVLchatListener::OnVlPrivateMessage, message.sender, message.content, message.channel, message.keyCode);
    case VlmKeyCodes::SubscriptionDelivery:
        return CallChatListeners(&IVLchatListener::OnVlSubscribed, QStringList{message.content});
    case VlmKeyCodes::UnSubscriptionDelivery:
        return CallChatListeners(&IVLchatListener::OnVlUnsubscribed, QStringList{message.content});
    case VlmKeyCodes::AnotherUserSubscribedToChannel:
        return CallChatListeners(&IVLchatListener::OnVlUserSubscribed, message.channel, message.content);
    case VlmKeyCodes::AnotherUserUnSubscribedToChannel:
        return CallChatListeners(&IVLchatListener::OnVlUserUnsubscribed, message.channel, message.content);
    case VlmKeyCodes::StatusFromServer:
        // A status that isn't a whole number is dropped without informing the listeners.
        if (const auto status = WholeNumber(message.content))
            CallChatListeners(&IVLchatListener::OnVlStatusUpdate, message.sender, *status);
    }
}
