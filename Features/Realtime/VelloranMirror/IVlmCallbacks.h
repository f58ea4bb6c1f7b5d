#pragma once

#include "Features/Realtime/VelloranMirror/VlmRoom.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// Hears what the room server does.
class IVlmCallbacks {
public:
    virtual void OnVlConnectedToMaster() { }
    virtual void OnVlDisconnected(const QString& /*cause*/) { }
    virtual void OnVlCreatedRoom() { }
    virtual void OnVlCreateRoomFailed(short /*returnCode*/, const QString& /*message*/) { }
    virtual void OnVlJoinRandomFailed(short /*returnCode*/, const QString& /*message*/) { }
    virtual void OnVlJoinRoomFailed(short /*returnCode*/, const QString& /*message*/) { }
    virtual void OnVlJoinedRoom() { }
    virtual void OnVlLeftRoom() { }
    virtual void OnVlPlayerEnteredRoom(const VlmPlayer& /*newPlayer*/) { }
    virtual void OnVlPlayerLeftRoom(const VlmPlayer& /*otherPlayer*/) { }
    virtual void OnVlRoomPropertiesUpdate(const QVariantHash& /*propertiesThatChanged*/) { }
    virtual void OnVlMasterClientSwitched(const VlmPlayer& /*newMasterClient*/) { }
    virtual void OnVlJoinedLobby() { }
    virtual void OnVlRoomListUpdate(const std::vector<VlmRoom>& /*roomList*/) { }
    virtual void OnVlMessageReceived(const VlmNetworkMessage& /*message*/) { }

protected:
    /// It stops listening.
    ~IVlmCallbacks();
};
