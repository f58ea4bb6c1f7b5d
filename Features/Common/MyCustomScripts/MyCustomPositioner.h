#pragma once

#include "Engine/SceneObject.h"

/// Puts the item that it is in to a fixed place of the screen, once.
class MyCustomPositioner : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(UiPosition position MEMBER Position)
    Q_PROPERTY(QPointF customPos MEMBER CustomPos)
    Q_PROPERTY(QList<QQuickItem*> panelsToSort MEMBER PanelsToSort)

public:
    enum class UiPosition { Middle, AttachToLeft, AttachToRight, AttachToBot, AttachToTop, SetToZero };
    Q_ENUM(UiPosition)

    /// The one in an item, or null.
    static MyCustomPositioner* FindIn(const QQuickItem* item);

    void Place();

    UiPosition Position = UiPosition::Middle;
    /// Used instead of `Position` where it is set.
    QPointF CustomPos;
    /// These go to the same place.
    QList<QQuickItem*> PanelsToSort;
    bool IsPositioned = false;

protected:
    void OnActivated() override { Place(); }
};
