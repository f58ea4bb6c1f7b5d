#pragma once

#include <QQuickWindow>

/// Something on the screen that a finger reaches.
struct Control {
    enum class Kind { Button, Field, List };

    Kind Is = Kind::Button;
    QPointer<QQuickItem> Item;
    /// A place of it that nothing covers, in the window.
    QPointF Place;
    /// The name of its window, or "menu", or "scene".
    QString Window;
    /// Its own name or English text, without digits, so that the rows of a list share one.
    QString Name;
};

/// Whatever takes touches now, found by looking at the items alone.
std::vector<Control> ControlsOf(QQuickWindow& window);
