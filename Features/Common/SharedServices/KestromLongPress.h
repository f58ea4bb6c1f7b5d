#pragma once

#include "Engine/SceneObject.h"

/// Emits `longPressed` once when its contents have been pressed for over a second. The handler must check whether the contents are still
/// pressed, because a list may have taken over the touch to scroll.
class KestromLongPress : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit KestromLongPress(QQuickItem* parent = nullptr) : SceneObject(parent) { setFiltersChildMouseEvents(true); }

signals:
    void longPressed();

protected:
    void Update() override;
    bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;

private:
    bool pressing = false;
    float currentPressed = 0;
};
