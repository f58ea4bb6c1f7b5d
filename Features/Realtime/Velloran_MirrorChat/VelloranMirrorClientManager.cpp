#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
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

void VelloranMirrorClientManager::JoinServer()
{
    if (!VelloranMirror::CheckUniqueId())
        return;
    if (VelloranMirror::IsConnected())
        return IntroduceAnew();
    if (const auto* server = core.Find<TransferToMirror>(); !server || server->address.isEmpty() || server->tcpPort + server->udpPort == 0)
        return;
    VelloranMirror::LastConnectedFromWhere = ConnectToMirrorFrom::FriendsOrChat;
    ShowState("trying to join");
    VelloranMirror::StartClient();
}

void VelloranMirrorClientManager::LeaveServer()
{
    VelloranMirror::StopClient();
}

void VelloranMirrorClientManager::OnClientConnected()
{
    ShowState("connected");
    VelloranMirror::WhenConnected([] { instance()._introduction = instance().Introduce(); });
}

void VelloranMirrorClientManager::OnClientDisConnected()
{
    ShowState("disconnected");
    _introduction.Stop();
    _isIntroduced = false;
    TellChatListeners(&IVLchatListener::OnVlDisconnected);
}

Routine VelloranMirrorClientManager::Introduce()
{
    while (BackendService::LocalId().isEmpty())
        co_await NextFrame();
    SendPlayfabIdToUpdateOnServer();
    _isIntroduced = true;
    for (const auto& channel : _channels)
        SendServerMessage(channel, VlmKeyCodes::Subscription);
    TellChatListeners(&IVLchatListener::OnVlConnected);
}

/// Two logins run side by side, and the later one may bring the id that counts.
void VelloranMirrorClientManager::IntroduceAnew()
{
    if (!_isIntroduced || playfabId == BackendService::LocalId())
        return;
    VelloranMirror::SendUniqueId();
    SendPlayfabIdToUpdateOnServer();
    if (!_friendList.isNull())
        SendServerMessage(_friendList, VlmKeyCodes::FriendList);
    if (!_status.isNull())
        SendServerMessage(_status, VlmKeyCodes::StatusToServer);
}

void VelloranMirrorClientManager::SendPlayfabIdToUpdateOnServer()
{
    playfabId = BackendService::LocalId();
    SendServerMessage(playfabId, VlmKeyCodes::StorePlayfabId);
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

void VelloranMirrorClientManager::SendWhenConnected(const QString& message, int type)
{
    VelloranMirror::WhenConnected([message, type] { instance().SendServerMessage(message, type); });
}

void VelloranMirrorClientManager::Subscribe(const QString& channel)
{
    auto& self = instance();
    if (self._channels.contains(channel))
        return;
    self._channels += channel;
    if (IsIntroduced())
        self.SendServerMessage(channel, VlmKeyCodes::Subscription);
}

void VelloranMirrorClientManager::Unsubscribe(const QString& channel)
{
    auto& self = instance();
    if (self._channels.removeOne(channel) && IsIntroduced())
        self.SendServerMessage(channel, VlmKeyCodes::UnSubscription);
}

void VelloranMirrorClientManager::SendPublicChatRoomSubscriptionToUpdateOnServer(const QString& fromWhere)
{
    DebugService::Log("subscribing to the public room from " + fromWhere);
    SendWhenConnected(VelloranMirrorService::PublicRoomChannel(), VlmKeyCodes::Subscription);
}

void VelloranMirrorClientManager::SendGroupsChatRoomSubscriptionToUpdateOnServer()
{
    _groupSubscription = SubscribeToGroup();
}

Routine VelloranMirrorClientManager::SubscribeToGroup()
{
    co_await Until([] { return VelloranMirror::IsEstablished() && core.Has<CurrentGroupData>(); });
    SendWhenConnected(VelloranMirrorService::GroupRoomChannel(core.Get<CurrentGroupData>().Name), VlmKeyCodes::Subscription);
}

void VelloranMirrorClientManager::SendGroupMembersToUpdateOnServer(const QString& data)
{
    SendWhenConnected(data, VlmKeyCodes::TeamMembers);
}

void VelloranMirrorClientManager::SendStatusToServer(int status)
{
    _status = QString::number(status);
    SendWhenConnected(_status, VlmKeyCodes::StatusToServer);
}

void VelloranMirrorClientManager::SendFriendListToServer(const QString& list)
{
    _friendList = list;
    SendWhenConnected(list, VlmKeyCodes::FriendList);
}

void VelloranMirrorClientManager::ProcessSystemMessage(const VlmNetworkMessage& message)
{
    switch (message.keyCode) {
    case VlmKeyCodes::Global:
        return TellChatListeners(&IVLchatListener::OnVlGetMessages, message.channel, message.sender, message.content);
    case VlmKeyCodes::Whisper:
        return TellChatListeners(&IVLchatListener::OnVlPrivateMessage, message.sender, message.content, message.channel, message.keyCode);
    case VlmKeyCodes::AnotherUserSubscribedToChannel:
        return TellChatListeners(&IVLchatListener::OnVlUserSubscribed, message.channel, message.content);
    case VlmKeyCodes::AnotherUserUnSubscribedToChannel:
        return TellChatListeners(&IVLchatListener::OnVlUserUnsubscribed, message.channel, message.content);
    case VlmKeyCodes::SubscriptionDelivery:
        return TellChatListeners(&IVLchatListener::OnVlSubscribed, QStringList{message.content});
    case VlmKeyCodes::UnSubscriptionDelivery:
        return TellChatListeners(&IVLchatListener::OnVlUnsubscribed, QStringList{message.content});
    case VlmKeyCodes::StatusFromServer:
        if (const auto status = WholeNumber(message.content))
            TellChatListeners(&IVLchatListener::OnVlStatusUpdate, message.sender, *status);
    }
}

void VelloranMirrorClientManager::ShowState(const QString& state)
{
    TEST_TEXT = state;
    emit changed();
}
