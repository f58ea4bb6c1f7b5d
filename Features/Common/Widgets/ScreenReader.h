/*
 * Turns a request to press a widget into real mouse events, so that the widget reacts as it would
 * to a finger. The lists around the widget are scrolled first, because the events are sent to a
 * point in the window.
 */
#pragma once

#include <QCoreApplication>
#include <QMouseEvent>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// Simulates taps on widgets for players who use a screen reader.
class ScreenReader : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Scrolls the centre of the widget into view. Then taps it, unless another item covers it, such as an open window.
    Q_INVOKABLE static void Press(QQuickItem* widget)
    {
        ScrollIntoView(widget);
        auto* window = widget->window();
        const auto place = widget->mapToScene(widget->boundingRect().center());
        QMouseEvent press(QEvent::MouseButtonPress, place, window->mapToGlobal(place), Qt::LeftButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(window, &press);
        // The item that grabbed the press shows what is really on top at this point. It must be a
        // descendant of the widget, because an item doesn't count as its own ancestor.
        const auto& finger = press.points().first();
        const auto* touched = qobject_cast<QQuickItem*>(press.exclusiveGrabber(finger));
        const auto isCovered = !touched || !widget->isAncestorOf(touched);
        // Without the grab, the covering item doesn't receive the release and so isn't clicked.
        if (isCovered)
            press.setExclusiveGrabber(finger, nullptr);
        QMouseEvent release(QEvent::MouseButtonRelease, place, window->mapToGlobal(place), Qt::LeftButton, {}, {});
        QCoreApplication::sendEvent(window, &release);
    }

private:
    static void ScrollIntoView(const QQuickItem* widget)
    {
        for (auto* list = widget->parentItem(); list; list = list->parentItem()) {
            if (!list->inherits("QQuickFlickable"))
                continue;
            // Measured anew for each list, from the innermost outwards, because scrolling an inner
            // list has moved the widget.
            const auto place = list->mapRectFromItem(widget, widget->boundingRect());
            ScrollAlong("contentX", list, place.left(), place.right(), list->width());
            ScrollAlong("contentY", list, place.top(), place.bottom(), list->height());
        }
    }

    static void ScrollAlong(const char* axis, QQuickItem* list, double from, double to, double visibleLength)
    {
        const auto middle = (from + to) / 2;
        const auto position = list->property(axis).toReal();
        // Scrolls only if the middle is out of view. With a visible length of 400, a widget from
        // 380 to 440 has its middle at 410, so the list moves by 40 and the widget ends at the
        // edge.
        if (middle < 0)
            list->setProperty(axis, position + from);
        else if (middle > visibleLength)
            list->setProperty(axis, position + (to - visibleLength));
    }
};
