#pragma once

#include "Engine/SceneObject.h"

/// Provides the local player's name, avatar, border and level. Updated when a match begins.
class OwnSeatView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER _name NOTIFY changed)
    Q_PROPERTY(QUrl avatar MEMBER _avatar NOTIFY changed)
    Q_PROPERTY(QUrl border MEMBER _border NOTIFY changed)
    Q_PROPERTY(int level MEMBER _level NOTIFY changed)

protected:
    void Start() override;

private:
    void Show();

    QString _name;
    QUrl _avatar;
    QUrl _border;
    int _level = 0;
};
