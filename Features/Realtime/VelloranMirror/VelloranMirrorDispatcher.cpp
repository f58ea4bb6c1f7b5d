#include "Features/Backend/Nakama/BackendEmergencyScript.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static void DispatchEmergency(const VlmNetworkMessage& message)
{
    if (message.keyCode != VlmKeyCodes::Emergency)
        return;
    DebugService::LogError("EMERGENCY MODE MESSAGE RECEIVED: " + BackendEmergencyScript::WithoutSecrets(message.content));
    BackendEmergencyScript::ReadMirrorEmergencyBackendMessage(message.content);
}

/// For somebody who is leaving the room, or has given it up already.
static bool IsTooLate(int keyCode)
{
    const auto isOfRoom = keyCode < VlmKeyCodes::Global && keyCode != VlmKeyCodes::OnLeftRoom;
    return isOfRoom && (!VelloranMirror::InRoom() || keyCode == VlmKeyCodes::OnPlayerLeftRoom);
}

static void OnServerPaused()
{
    Say({"سرور در حال بروزرسانی است. لطفا چند دقیقه بعد تلاش کنید.", "Server is getting an update patch, please try in a few minutes",
            "يحصل الخادم على تصحيح التحديث، يرجى المحاولة خلال بضع دقائق"},
        5);
    VelloranMirror::Disconnect("server is paused");
    core.Set<MatchMakingInterrupted>();
}

void VelloranMirror::Dispatch(const VlmNetworkMessage& message)
{
    if (MyUniqueId == "Emergency")
        return DispatchEmergency(message);

    if (_isLeaving && IsTooLate(message.keyCode))
        return;
    // Two requests may have been on their way.
    if (message.keyCode == VlmKeyCodes::OnCreatedRoomSuccess || message.keyCode == VlmKeyCodes::OnJoinedRoomSuccess)
        _currentRoom.reset();
    if (message.keyCode < VlmKeyCodes::Global && !message.content2.isEmpty()) {
        if (!_currentRoom)
            _currentRoom = VlmRoom{"test room"};
        _currentRoom->SetRoomData(message.content2);
    }

    const auto fail = [&](auto callback) {
        _currentRoom.reset();
        Tell(callback, short{0}, message.content);
    };
    const auto tellOfPlayer = [&](auto callback) {
        if (VlmPlayer player; player.SetPlayerData(message.content))
            Tell(callback, player);
    };

    switch (message.keyCode) {
    case VlmKeyCodes::OnConnectedToServer:
        return OnGreeting(message.content);
    case VlmKeyCodes::OnCreatedRoomSuccess:
        Tell(&IVlmCallbacks::OnVlCreatedRoom);
        return OnJoined();
    case VlmKeyCodes::OnJoinedRoomSuccess:
        return OnJoined();
    case VlmKeyCodes::OnCreatedRoomFailed:
        return fail(&IVlmCallbacks::OnVlCreateRoomFailed);
    case VlmKeyCodes::OnJoinedRoomFailed:
        return fail(&IVlmCallbacks::OnVlJoinRandomFailed);
    case VlmKeyCodes::OnJoinedSpecificRoomFailed:
        return fail(&IVlmCallbacks::OnVlJoinRoomFailed);
    case VlmKeyCodes::ServerIsPaused:
        return OnServerPaused();
    case VlmKeyCodes::OnLeftRoom:
        _isLeaving = false;
        return InRoom() ? ForgetRoom() : void();
    case VlmKeyCodes::OnPlayerEnteredRoom:
        return tellOfPlayer(&IVlmCallbacks::OnVlPlayerEnteredRoom);
    case VlmKeyCodes::OnPlayerLeftRoom:
        return tellOfPlayer(&IVlmCallbacks::OnVlPlayerLeftRoom);
    case VlmKeyCodes::OnRoomPropertiesUpdate:
        return OnRoomProperties(message.content);
    case VlmKeyCodes::OnMasterClientSwitched:
        return OnMasterSwitched(message.content);
    case VlmKeyCodes::OnJoinedLobby:
        return Tell(&IVlmCallbacks::OnVlJoinedLobby);
    case VlmKeyCodes::InRoomMessage:
        return Tell(&IVlmCallbacks::OnVlMessageReceived, message);
    case VlmKeyCodes::OnRoomListUpdate:
        return OnRoomList(message.content);
    case VlmKeyCodes::CountOfPlayersInRoom:
        _countOfPlayers = message.content.toInt();
        return;
    case VlmKeyCodes::CountOfRooms:
        _countOfRooms = message.content.toInt();
        return;
    default:
        return VelloranMirrorClientManager::ProcessSystemMessage(message);
    }
}

void VelloranMirror::OnGreeting(const QString& connectionId)
{
    _isGreeted = true;
    MyConnectionId = connectionId.toInt();
    if (_localPlayer)
        _localPlayer->connectionId = MyConnectionId;
    SendUniqueId();
    Tell(&IVlmCallbacks::OnVlConnectedToMaster);
}

void VelloranMirror::OnJoined()
{
    if (_currentRoom) {
        const auto* self = _currentRoom->FindPlayer(MyUniqueId);
        _localPlayer = self ? std::optional(*self) : std::nullopt;
    }
    Tell(&IVlmCallbacks::OnVlJoinedRoom);
}

void VelloranMirror::OnRoomProperties(const QString& pairs)
{
    if (!_currentRoom)
        return;
    const auto changed = VlmProperties::Read(pairs);
    _currentRoom->customProperties.insert(changed);
    Tell(&IVlmCallbacks::OnVlRoomPropertiesUpdate, changed);
}

void VelloranMirror::OnMasterSwitched(const QString& record)
{
    auto* master = _currentRoom ? _currentRoom->FindPlayer(record.section(u'∩', 0, 0)) : nullptr;
    if (!master)
        return;
    master->isMaster = true;
    if (master->isLocal)
        _localPlayer = *master;
    Tell(&IVlmCallbacks::OnVlMasterClientSwitched, VlmPlayer(*master));
}

void VelloranMirror::OnRoomList(const QString& names)
{
    std::vector<VlmRoom> rooms;
    for (const auto& name : names.split(u'µ', Qt::SkipEmptyParts))
        rooms.push_back({name});
    Tell(&IVlmCallbacks::OnVlRoomListUpdate, rooms);
}
