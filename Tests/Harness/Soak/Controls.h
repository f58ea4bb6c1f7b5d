#pragma once

#include <QQuickWindow>

/// An item on the screen that responds to touch.
struct Control {
    enum class Kind { Button, Field, List };

    Kind Is = Kind::Button;
    QPointer<QQuickItem> Item;
    /// A point of the control that nothing covers, in window coordinates.
    QPointF Place;
    /// The name of the window that contains the control, or "menu" or "scene".
    QString Window;
    /// The control's own name or English text. Digits are removed, so that all rows of a list have the same name.
    QString Name;
};

/// Returns all controls that can be touched now. Only the items on the screen determine this, not the state of the game.
std::vector<Control> ControlsOf(QQuickWindow& window);
