/*
 * Offers the image of the equipped card back to QML, and emits `changed` when `MyCardBack` is
 * added and once at the start.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/Catalogues/Looks.h"

class MyCardBackView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl currentCardBackSprite READ CurrentCardBackSprite NOTIFY changed)

public:
    static QUrl CurrentCardBackSprite() { return Looks::CardBackImage(ValueOf<MyCardBack>()); }

protected:
    void Start() override
    {
        Listen<Added<MyCardBack>>(core, [this] { emit changed(); });
        emit changed();
    }
};
