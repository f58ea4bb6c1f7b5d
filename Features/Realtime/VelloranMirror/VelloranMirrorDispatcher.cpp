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

/// For somebody who is leaving the room, or has given it up already. Of him who leaves before he hears that the points decide, the
/// opponent is told just that, and wins.
static bool IsTooLate(const VlmNetworkMessage& message)
{
    const auto isOfRoom = message.keyCode < VlmKeyCodes::Global && message.keyCode != VlmKeyCodes::OnLeftRoom;
    return isOfRoom
        && (!VelloranMirror::InRoom() || message.keyCode == VlmKeyCodes::OnPlayerLeftRoom || message.content.startsWith("FinalScore"));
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

    if (_isLeaving && IsTooLate(message))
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
        Tell(callback);
    };
    const auto tellOfPlayer = [&](auto callback) {
        if (VlmPlayer player; player.SetPlayerData(message.content))
            Tell(callback, player);
    };

    switch (message.keyCode) {
    case VlmKeyCodes::OnConnectedToServer:
        return OnGreeting();
    case VlmKeyCodes::OnCreatedRoomSuccess:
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
    case VlmKeyCodes::InRoomMessage:
        return Tell(&IVlmCallbacks::OnVlMessageReceived, message);
    default:
        return VelloranMirrorClientManager::ProcessSystemMessage(message);
    }
}

void VelloranMirror::OnGreeting()
{
    _isGreeted = true;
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
