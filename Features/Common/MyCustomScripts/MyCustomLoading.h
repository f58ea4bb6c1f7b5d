#pragma once

#include "Engine/SceneObject.h"

/// Shows `loadingImage` when this item becomes visible. `Success`, `Fail`, `Fade` and `TurnOff` all hide the image, and `Load` shows it
/// again.
class MyCustomLoading : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* loadingImage MEMBER LoadingImage)

public:
    Q_INVOKABLE void Load() { Show(true); }
    Q_INVOKABLE void Success() { Show(false); }
    Q_INVOKABLE void Fail() { Show(false); }
    Q_INVOKABLE void Fade() { Show(false); }
    Q_INVOKABLE void TurnOff() { Show(false); }

    QQuickItem* LoadingImage = nullptr;

protected:
    void OnActivated() override { Load(); }

private:
    void Show(bool isLoading)
    {
        if (LoadingImage)
            LoadingImage->setVisible(isLoading);
    }
};
