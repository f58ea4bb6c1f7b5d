/*
 * Receives the room server's callbacks in a scene object that QML can create. It keeps no state of
 * its own: the overrides create entities in `core`, and the systems that react to them do the
 * work.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Realtime/VelloranMirror/IVlmCallbacks.h"

/// Turns what the room server does into entities that last for one frame.
class PhotonCallBacksService : public SceneObject, public Singleton<PhotonCallBacksService>, public IVlmCallbacks {
    Q_OBJECT
    QML_ELEMENT

public:
    void OnVlConnectedToMaster() override;
    void OnVlDisconnected() override;
    void OnVlCreateRoomFailed() override;
    void OnVlJoinRandomFailed() override;
    void OnVlJoinRoomFailed() override;
    void OnVlJoinedRoom() override;
    void OnVlLeftRoom() override;
    void OnVlPlayerEnteredRoom(const VlmPlayer& newPlayer) override;
    void OnVlPlayerLeftRoom(const VlmPlayer& otherPlayer) override;
    // One call can create two entities, the second one after a delay.
    void OnVlRoomPropertiesUpdate(const QVariantHash& propertiesThatChanged) override;
    // Drops a message without a valid code.
    void OnVlMessageReceived(const VlmNetworkMessage& message) override;
};
