#pragma once

#include "Engine/SceneObject.h"

/// Sets the initial position of its parent item on the screen.
class MyCustomPositioner : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(UiPosition position MEMBER Position)
    Q_PROPERTY(QPointF customPos MEMBER CustomPos)
    Q_PROPERTY(QList<QQuickItem*> panelsToSort MEMBER PanelsToSort)

public:
    enum class UiPosition { Middle, AttachToLeft, AttachToRight, AttachToBot, AttachToTop, SetToZero };
    Q_ENUM(UiPosition)

    /// Returns the item's `MyCustomPositioner` child, or null.
    static MyCustomPositioner* FindIn(const QQuickItem* item);

    void Place();

    UiPosition Position = UiPosition::Middle;
    /// If this isn't (0, 0), it is used instead of `Position`.
    QPointF CustomPos;
    /// Other items to centre over the positioner's parent item. Ignored if `CustomPos` is used.
    QList<QQuickItem*> PanelsToSort;
    bool IsPositioned = false;

protected:
    void OnActivated() override { Place(); }
};
