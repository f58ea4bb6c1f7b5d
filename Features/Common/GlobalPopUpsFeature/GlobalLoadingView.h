#pragma once

#include "Engine/SceneObject.h"

/// The overlay that blocks the screen while `GlobalLoading` is set.
class GlobalLoadingView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* globalPanel MEMBER GlobalPanel)

public:
    QQuickItem* GlobalPanel = nullptr;

protected:
    void Start() override;

private:
    /// The flag may have changed again since the event.
    void FollowFlag();
};
