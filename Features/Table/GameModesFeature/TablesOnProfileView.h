#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/TableMedals.h"

/// The medals that another player has won at one table.
class TablesOnProfileItemView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tableId MEMBER id NOTIFY changed)
    Q_PROPERTY(QUrl picture READ Picture NOTIFY changed)
    Q_PROPERTY(float pictureOpacity MEMBER PictureOpacity NOTIFY changed)
    Q_PROPERTY(QColor border MEMBER Border NOTIFY changed)
    Q_PROPERTY(QUrl frame MEMBER Frame NOTIFY changed)
    Q_PROPERTY(QList<QColor> stars MEMBER Stars NOTIFY changed)

public:
    void ShowLevel(int level);
    QUrl Picture() const;

    int id = 0;
    float PictureOpacity = 0;
    QColor Border;
    QUrl Frame;
    QList<QColor> Stars;

protected:
    void Start() override;
};

/// The medals on the profile of another player.
class TablesOnProfileView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<TablesOnProfileItemView*> tables MEMBER tables)

public:
    QList<TablesOnProfileItemView*> tables;

protected:
    void Start() override;
};
