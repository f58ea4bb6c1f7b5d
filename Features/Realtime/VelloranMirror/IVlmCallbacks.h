/*
 * Gives listeners one overridable function for each kind of room server event. The default bodies
 * are empty, so a listener overrides just the ones it needs. The destructor is protected, so
 * outside code can't delete a listener through a pointer to this class.
 */
#pragma once

#include "Features/Realtime/VelloranMirror/VlmRoom.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// Hears what the room server does.
class IVlmCallbacks {
public:
    virtual void OnVlConnectedToMaster() { }
    virtual void OnVlDisconnected() { }
    virtual void OnVlCreateRoomFailed() { }
    virtual void OnVlJoinRandomFailed() { }
    virtual void OnVlJoinRoomFailed() { }
    virtual void OnVlJoinedRoom() { }
    virtual void OnVlLeftRoom() { }
    virtual void OnVlPlayerEnteredRoom(const VlmPlayer& /*newPlayer*/) { }
    virtual void OnVlPlayerLeftRoom(const VlmPlayer& /*otherPlayer*/) { }
    virtual void OnVlRoomPropertiesUpdate(const QVariantHash& /*propertiesThatChanged*/) { }
    virtual void OnVlMessageReceived(const VlmNetworkMessage& /*message*/) { }

protected:
    /// It stops listening.
    ~IVlmCallbacks();
};
