/*
 * Waits for a GrantedRecieved component, copies its type and amount into properties for QML and
 * then announces the "granted" window.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Shows a present from the administrators.
class GrantedView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// A `GrantedType`.
    Q_PROPERTY(int type MEMBER _type NOTIFY changed)
    Q_PROPERTY(int amount MEMBER _amount NOTIFY changed)

public:
    using SceneObject::SceneObject;

signals:
    void changed();

protected:
    void Start() override
    {
        Listen<Added<GrantedRecieved>>(core, [this](CoreEntity entity) {
            _type = static_cast<int>(entity.Get<GrantedRecieved>().Type);
            _amount = entity.Get<GrantedRecieved>().Amount;
            // The properties are updated before the window is announced, so that it doesn't open
            // with the values of an earlier present.
            emit changed();
            Windows::Announce("granted");
        });
    }

private:
    int _type = 0;
    int _amount = 0;
};
