#pragma once

#include <QQuickWindow>

/// An item on the screen that responds to touch.
struct Control {
    enum class Kind { Button, Field, List };

    Kind Is = Kind::Button;
    QPointer<QQuickItem> Item;
    /// A point at which the control can be touched, in window coordinates.
    QPointF Place;
    /// The name of the window that contains the control. It is "menu" for the menu, and "scene" for controls outside all windows. The
    /// menu's header and footer normally count as "scene".
    QString Window;
    /// The control's name, English text or type, or "beside it" for the area around a window. Digits are removed, so that numbered rows
    /// have the same name.
    QString Name;
};

/// Returns the controls that can be touched now, in drawing order.
std::vector<Control> ControlsOf(QQuickWindow& window);
