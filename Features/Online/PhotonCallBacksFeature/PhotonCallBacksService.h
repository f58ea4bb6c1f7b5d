#pragma once

#include "Engine/SceneObject.h"
#include "Features/Realtime/VelloranMirror/IVlmCallbacks.h"

/// Turns what the room server does into entities that last for one frame.
class PhotonCallBacksService : public SceneObject, public Singleton<PhotonCallBacksService>, public IVlmCallbacks {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void OnVlConnectedToMaster() override;
    void OnVlDisconnected(const QString& cause) override;
    void OnVlCreateRoomFailed(short returnCode, const QString& message) override;
    void OnVlJoinRandomFailed(short returnCode, const QString& message) override;
    void OnVlJoinRoomFailed(short returnCode, const QString& message) override;
    void OnVlJoinedRoom() override;
    void OnVlLeftRoom() override;
    void OnVlPlayerEnteredRoom(const VlmPlayer& newPlayer) override;
    void OnVlPlayerLeftRoom(const VlmPlayer& otherPlayer) override;
    void OnVlRoomPropertiesUpdate(const QVariantHash& propertiesThatChanged) override;
    void OnVlMasterClientSwitched(const VlmPlayer& newMasterClient) override;
    void OnVlMessageReceived(const VlmNetworkMessage& message) override;
};
