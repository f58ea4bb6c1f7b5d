#pragma once

#include <QCoreApplication>
#include <QMouseEvent>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// Presses a widget for a player subjectName can't see it.
class ScreenReader : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Scrolls its middle into sight and taps it. Nothing happens if a finger would meet something else there, such as a window above.
    Q_INVOKABLE static void Press(QQuickItem* widget)
    {
        for (auto* list = widget->parentItem(); list; list = list->parentItem()) {
            if (!list->inherits("QQuickFlickable"))
                continue;
            const auto place = list->mapRectFromItem(widget, widget->boundingRect());
            Scroll(list, "contentX", place.left(), place.right(), list->width());
            Scroll(list, "contentY", place.top(), place.bottom(), list->height());
        }
        auto* window = widget->window();
        const auto place = widget->mapToScene(widget->boundingRect().center());
        QMouseEvent press(QEvent::MouseButtonPress, place, window->mapToGlobal(place), Qt::LeftButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(window, &press);
        const auto& finger = press.points().first();
        if (const auto* met = qobject_cast<QQuickItem*>(press.exclusiveGrabber(finger)); !met || !widget->isAncestorOf(met))
            press.setExclusiveGrabber(finger, nullptr);
        QMouseEvent release(QEvent::MouseButtonRelease, place, window->mapToGlobal(place), Qt::LeftButton, {}, {});
        QCoreApplication::sendEvent(window, &release);
    }

private:
    static void Scroll(QQuickItem* list, const char* axis, double from, double to, double room)
    {
        const auto middle = (from + to) / 2;
        if (middle < 0 || middle > room)
            list->setProperty(axis, list->property(axis).toReal() + (middle < 0 ? from : to - room));
    }
};
