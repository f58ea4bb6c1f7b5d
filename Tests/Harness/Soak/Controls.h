#pragma once

#include <QQuickWindow>

/// An item on the screen that responds to touch.
struct Control {
    enum class Kind { Button, Field, List };

    Kind Is = Kind::Button;
    QPointer<QQuickItem> Item;
    /// A point of the control that no other control covers, in window coordinates.
    QPointF Place;
    /// The name of the window that contains the control. It is "menu" for the menu, and "scene" for controls outside all windows.
    QString Window;
    /// The control's name, English text or type. Digits are removed, so that all rows of a list have the same name.
    QString Name;
};

/// Returns all controls that can be touched now.
std::vector<Control> ControlsOf(QQuickWindow& window);
