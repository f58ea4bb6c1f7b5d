/*
 * Offers the picture of the worn card back as a QML property, which is refreshed whenever a
 * MyCardBack component is added.
 */
#pragma once

#include "Engine/SceneObject.h"

/// Shows the player's card back.
class MyCardBackView : public SceneObject, public Singleton<MyCardBackView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl currentCardBackSprite MEMBER CurrentCardBackSprite NOTIFY changed)

public:
    using SceneObject::SceneObject;

    QUrl CurrentCardBackSprite;

signals:
    void changed();

protected:
    void Start() override;

private:
    void Show(int id);
};
