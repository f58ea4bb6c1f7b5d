#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The room inspector of the test panel: who is, or was, in the room, and which part this device has.
class TestRoomInfoService : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* players READ Players CONSTANT)
    Q_PROPERTY(QString playerInfo MEMBER PlayerInfoText NOTIFY changed)

public:
    Q_INVOKABLE void RefreshData();
    /// In the back end's administration.
    Q_INVOKABLE static void OpenPageOf(const QString& playfabId);

    Rows* Players() { return &_players; }

    QString PlayerInfoText;

protected:
    void Start() override;

private:
    Rows _players;
};
