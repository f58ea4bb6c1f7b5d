#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The room inspector of the test panel. It lists the players in the room, marks players who have left, and shows the role of this device.
class TestRoomInfoService : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* players READ Players CONSTANT)
    Q_PROPERTY(QString playerInfo MEMBER PlayerInfoText NOTIFY changed)

public:
    Q_INVOKABLE void RefreshData();
    /// Opens the web page about this player, if the configuration contains its address (`Debug/PlayerPage`).
    Q_INVOKABLE static void OpenPageOf(const QString& playfabId);

    Rows* Players() { return &_players; }

    QString PlayerInfoText;

protected:
    void Start() override;

private:
    Rows _players;
};
