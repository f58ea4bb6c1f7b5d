#include "Engine/Clock.h"
#include "Scenes/GameWindow.h"

bool GameWindow::event(QEvent* event)
{
    if (!event->isPointerEvent())
        return QQuickWindow::event(event);
    auto& touch = static_cast<QPointerEvent&>(*event);
    if (touch.isBeginEvent()) {
        // A second finger leaves the first one its list.
        if (event->type() != QEvent::TouchUpdate)
            EndLostDrag();
        // A keyboard on the screen holds back the last word, which counts for whatever is touched now.
        QGuiApplication::inputMethod()->commit();
    }
    DropStrayTap(touch);
    WriteWhereTapped(touch);
    const auto isTaken = QQuickWindow::event(event);
    NoteDraggedList(touch);
    LeaveToStoppedList(touch);
    return isTaken;
}

bool GameWindow::eventFilter(QObject* target, QEvent* event)
{
    return (event->type() == QEvent::MouseButtonDblClick && TakeDoubleTap(target, *event))
        || (event->type() == QEvent::InputMethod && PressEnter(target, static_cast<QInputMethodEvent&>(*event)));
}

/// Qt offers the second of two quick touches as a double tap too, and drops it if that is refused, as it is by all but text fields.
bool GameWindow::TakeDoubleTap(QObject* target, QEvent& event)
{
    const auto* item = qobject_cast<QQuickItem*>(target);
    if (!item || item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod))
        return false;
    event.accept();
    return true;
}

/// The Enter key of a keyboard on the screen writes a line break.
bool GameWindow::PressEnter(QObject* field, const QInputMethodEvent& written)
{
    if (written.commitString() != "\n")
        return false;
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, {}, "\r");
    QCoreApplication::sendEvent(field, &enter);
    return true;
}

/// Drops the second tap of a double tap if it would meet something else than the first one has met, such as a window that has just
/// opened.
void GameWindow::DropStrayTap(QPointerEvent& event)
{
    constexpr double longestPause = 0.4;
    constexpr double reach = 12;
    for (const auto& point : event.points()) {
        const QPointer<QObject> met = event.exclusiveGrabber(point);
        // A finger that scrolls a list, or stops it, taps nothing.
        if (point.state() != QEventPoint::Released || !met || met->inherits("QQuickFlickable"))
            continue;
        const auto isSecond = Clock::Now() < _lastTap.Time + longestPause && QLineF(_lastTap.Place, point.position()).length() < reach;
        if (isSecond && met != _lastTap.Met)
            event.setExclusiveGrabber(point, nullptr);
        else
            _lastTap = {Clock::Now(), point.position(), met};
    }
}

/// A text field by itself would also take the focus, and call the keyboard, for a finger that scrolls.
void GameWindow::WriteWhereTapped(const QPointerEvent& event)
{
    for (const auto& point : event.points()) {
        auto* met = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point));
        const auto isField = met && met->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
        if (!isField || point.state() != QEventPoint::Released)
            continue;
        met->forceActiveFocus();
        QGuiApplication::inputMethod()->show();
    }
}

void GameWindow::NoteDraggedList(const QPointerEvent& event)
{
    for (const auto& point : event.points())
        if (auto* met = event.exclusiveGrabber(point); met && met->inherits("QQuickFlickable"))
            _draggedList = met;
}

/// A list whose window closes under a finger never hears from Qt that the finger has left, and would take the next tap for a part of
/// that drag.
void GameWindow::EndLostDrag()
{
    if (!_draggedList || !_draggedList->property("dragging").toBool())
        return;
    _draggedList->setProperty("interactive", false);
    _draggedList->setProperty("interactive", true);
}

/// One that a finger drags moves too, but doesn't run, nor does one that springs back after a pull at its end.
static bool IsRunningList(const QQuickItem* item)
{
    const auto isPulled = item->property("verticalOvershoot").toDouble() != 0 || item->property("horizontalOvershoot").toDouble() != 0;
    return item->inherits("QQuickFlickable") && item->property("moving").toBool() && !item->property("dragging").toBool() && !isPulled;
}

/// A finger that stops a running list presses nothing in it, and may scroll on.
void GameWindow::LeaveToStoppedList(QPointerEvent& event)
{
    for (const auto& point : event.points())
        for (auto* item = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point)); item; item = item->parentItem())
            if (point.state() == QEventPoint::Pressed && IsRunningList(item))
                event.setExclusiveGrabber(point, item);
}
