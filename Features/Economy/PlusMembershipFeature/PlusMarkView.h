/*
 * Tells QML whether the player is a Plus member, and signals a change at start and whenever
 * `PlusAccount` is added to or removed from `core`.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

class PlusMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isMember READ IsMember NOTIFY changed)

public:
    using SceneObject::SceneObject;

    static bool IsMember() { return core.Is<PlusAccount>(); }

signals:
    void changed();

protected:
    void Start() override
    {
        Listen<Added<PlusAccount>, Removed<PlusAccount>>(core, [this] { emit changed(); });
        emit changed();
    }
};
