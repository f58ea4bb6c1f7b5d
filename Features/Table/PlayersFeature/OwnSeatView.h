#pragma once

#include "Engine/SceneObject.h"

/// Who the local player is, as the match begins.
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

    /// Empty while the player has none.
    QString _name;
    QUrl _avatar;
    QUrl _border;
    int _level = 0;
};
