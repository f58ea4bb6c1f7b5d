#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"

/// Lets QML know whether the loading overlay must be shown.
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
