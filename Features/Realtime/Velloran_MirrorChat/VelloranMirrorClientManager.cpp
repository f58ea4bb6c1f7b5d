#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

template <class Callback, class... Arguments>
static void TellChatListeners(Callback callback, const Arguments&... arguments)
{
    for (auto* listener : std::vector(VelloranMirrorService::_chatListeners))
        (listener->*callback)(arguments...);
}

static QString NeverEmpty(const QString& message)
{
    return message.isEmpty() ? "Rdm msg0" : message;
}

void VelloranMirrorClientManager::Start()
{
    _online = KeepOnline();
}

static bool MayBeOnline()
{
    return VelloranMirror::HasUniqueId() && core.Is<InternetAvailable>();
}

/// Looks for the connection only every five seconds, so that not everybody comes back at once after an outage of the server.
Routine VelloranMirrorClientManager::KeepOnline()
{
    while (true) {
        co_await Seconds(5);
        if (MayBeOnline() && !_isPaused)
            JoinServer();
    }
}

void VelloranMirrorClientManager::OnApplicationPause(bool isPaused)
{
    _isPaused = isPaused;
    if (isPaused)
        LeaveServer();
    else if (MayBeOnline())
        JoinServer();
}

void VelloranMirrorClientManager::JoinServer()
{
    if (!VelloranMirror::CheckUniqueId())
        return;
    // Two logins run side by side, and the later one may bring the id that counts.
    if (_isIdentified && playfabId != BackendService::LocalId()) {
        VelloranMirror::SendUniqueId();
        SayWhoIAm();
    }
    const auto* server = core.Find<TransferToMirror>();
    if (VelloranMirror::IsConnected() || !server || server->address.isEmpty() || server->tcpPort + server->udpPort == 0)
        return;
    VelloranMirror::StartClient();
}

void VelloranMirrorClientManager::LeaveServer()
{
    VelloranMirror::StopClient();
}

void VelloranMirrorClientManager::OnClientConnected()
{
    _introduction = Introduce();
}

void VelloranMirrorClientManager::OnClientDisConnected()
{
    _introduction.Stop();
    _isIdentified = false;
    TellChatListeners(&IVLchatListener::OnVlDisconnected);
}

Routine VelloranMirrorClientManager::Introduce()
{
    while (BackendService::LocalId().isEmpty())
        co_await NextFrame();
    SayWhoIAm();
    for (const auto& channel : _channels)
        SendServerMessage(channel, VlmKeyCodes::Subscription);
    TellChatListeners(&IVLchatListener::OnVlConnected);
}

void VelloranMirrorClientManager::SayWhoIAm()
{
    playfabId = BackendService::LocalId();
    _isIdentified = true;
    SendServerMessage(playfabId, VlmKeyCodes::StorePlayfabId);
    for (const auto& [type, message] : _kept)
        SendServerMessage(message, type);
}

void VelloranMirrorClientManager::SendPublicMessage(const QString& message, const QString& channel) const
{
    VelloranMirror::Send({NeverEmpty(message), "Global", playfabId, channel, VlmKeyCodes::Global});
}

void VelloranMirrorClientManager::SendPrivateMessage(const QString& message, const QString& recipient) const
{
    VelloranMirror::Send({NeverEmpty(message), "", playfabId, recipient, VlmKeyCodes::Whisper});
}

void VelloranMirrorClientManager::SendServerMessage(const QString& message, int type) const
{
    VelloranMirror::Send({message, "", playfabId, "ServerMessage", type});
}

void VelloranMirrorClientManager::Subscribe(const QString& channel)
{
    auto& self = instance();
    if (self._channels.contains(channel))
        return;
    self._channels += channel;
    if (self._isIdentified)
        self.SendServerMessage(channel, VlmKeyCodes::Subscription);
}

void VelloranMirrorClientManager::Unsubscribe(const QString& channel)
{
    auto& self = instance();
    if (self._channels.removeOne(channel) && self._isIdentified)
        self.SendServerMessage(channel, VlmKeyCodes::UnSubscription);
}

void VelloranMirrorClientManager::Keep(int type, const QString& message)
{
    _kept[type] = message;
    if (_isIdentified)
        SendServerMessage(message, type);
}

void VelloranMirrorClientManager::SendGroupMembersToUpdateOnServer(const QString& data)
{
    Keep(VlmKeyCodes::TeamMembers, data);
}

void VelloranMirrorClientManager::SendStatusToServer(int status)
{
    Keep(VlmKeyCodes::StatusToServer, QString::number(status));
}

void VelloranMirrorClientManager::SendFriendListToServer(const QString& list)
{
    Keep(VlmKeyCodes::FriendList, list);
}

void VelloranMirrorClientManager::ProcessSystemMessage(const VlmNetworkMessage& message)
{
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        return TellChatListeners(&IVLchatListener::OnVlGetMessages, message.channel, message.sender, message.content);
    case VlmKeyCodes::Whisper:
        return TellChatListeners(&IVLchatListener::OnVlPrivateMessage, message.sender, message.content, message.channel, message.keyCode);
    case VlmKeyCodes::SubscriptionDelivery:
        return TellChatListeners(&IVLchatListener::OnVlSubscribed, QStringList{message.content});
    case VlmKeyCodes::UnSubscriptionDelivery:
        return TellChatListeners(&IVLchatListener::OnVlUnsubscribed, QStringList{message.content});
    case VlmKeyCodes::AnotherUserSubscribedToChannel:
        return TellChatListeners(&IVLchatListener::OnVlUserSubscribed, message.channel, message.content);
    case VlmKeyCodes::AnotherUserUnSubscribedToChannel:
        return TellChatListeners(&IVLchatListener::OnVlUserUnsubscribed, message.channel, message.content);
    case VlmKeyCodes::StatusFromServer:
        if (const auto status = WholeNumber(message.content))
            TellChatListeners(&IVLchatListener::OnVlStatusUpdate, message.sender, *status);
    }
}
