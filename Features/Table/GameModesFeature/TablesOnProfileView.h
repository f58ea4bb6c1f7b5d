/*
 * Exposes the look of one table to QML, where `changed` signals each new look.
 */
#pragma once

#include "Engine/SceneObject.h"

/// Displays one table on a player's profile, with the medals won at that table.
class TablesOnProfileItemView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tableId MEMBER id)
    Q_PROPERTY(int mode READ Mode NOTIFY changed)
    Q_PROPERTY(QUrl picture READ Picture NOTIFY changed)
    Q_PROPERTY(float pictureOpacity MEMBER PictureOpacity NOTIFY changed)
    Q_PROPERTY(QColor border MEMBER Border NOTIFY changed)
    Q_PROPERTY(QUrl frame MEMBER Frame NOTIFY changed)
    Q_PROPERTY(QList<QColor> stars MEMBER Stars NOTIFY changed)

protected:
    void Start() override;

private:
    void ShowLevel(int level);
    int Mode() const;
    QUrl Picture() const;

    // Has no change signal of its own. `Start` already looks up the level with it, so a later
    // change shows no new level until the next `ShowLevel`.
    int id = 0;
    float PictureOpacity = 0;
    QColor Border;
    QUrl Frame;
    QList<QColor> Stars;
};
