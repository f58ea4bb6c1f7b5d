#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"

/// Provides QML with the state of the loading overlay.
class GlobalLoadingView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUp READ IsUp NOTIFY changed)

public:
    bool IsUp() const { return core.Is<GlobalLoading>(); }

protected:
    void Start() override
    {
        Listen<Added<GlobalLoading>, Removed<GlobalLoading>>(core, [this] { emit changed(); });
    }
};
