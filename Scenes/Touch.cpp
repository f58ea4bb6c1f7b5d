#include "Engine/Clock.h"
#include "Scenes/GameWindow.h"

bool GameWindow::event(QEvent* event)
{
    if (!event->isPointerEvent())
        return QQuickWindow::event(event);
    auto& touch = static_cast<QPointerEvent&>(*event);
    if (touch.isBeginEvent()) {
        const auto areOtherFingersDown = event->type() == QEvent::TouchUpdate;
        if (!areOtherFingersDown)
            EndAbandonedDrag();
        // A keyboard on the screen holds back the last word, which counts for whatever is touched now.
        QGuiApplication::inputMethod()->commit();
    }
    DropStraySecondTap(touch);
    FocusTappedField(touch);
    const auto isHandled = QQuickWindow::event(event);
    RememberDraggedList(touch);
    PassTouchToStoppedList(touch);
    return isHandled;
}

bool GameWindow::eventFilter(QObject* target, QEvent* event)
{
    if (event->type() == QEvent::MouseButtonDblClick)
        return AcceptDoubleTap(target, *event);
    if (event->type() == QEvent::InputMethod)
        return PressEnterForLineBreak(target, static_cast<QInputMethodEvent&>(*event));
    return false;
}

/// Qt offers the second of two quick touches as a double tap too, and drops it if that is refused, as it is by all but text fields.
bool GameWindow::AcceptDoubleTap(QObject* target, QEvent& event)
{
    const auto* item = qobject_cast<QQuickItem*>(target);
    if (!item || item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod))
        return false;
    event.accept();
    return true;
}

/// The Enter key of a keyboard on the screen writes a line break.
bool GameWindow::PressEnterForLineBreak(QObject* field, const QInputMethodEvent& written)
{
    if (written.commitString() != "\n")
        return false;
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, {}, "\r");
    QCoreApplication::sendEvent(field, &enter);
    return true;
}

/// Drops the second tap of a double tap if something else, such as a new window, has appeared under the finger.
void GameWindow::DropStraySecondTap(QPointerEvent& event)
{
    constexpr double longestPause = 0.4, maxDistance = 12;
    for (const auto& point : event.points()) {
        const QPointer<QObject> grabber = event.exclusiveGrabber(point);
        const auto hasScrolledList = grabber && grabber->inherits("QQuickFlickable");
        const auto isTap = point.state() == QEventPoint::Released && grabber && !hasScrolledList;
        if (!isTap)
            continue;
        const auto isSoon = Clock::Now() < _lastTap.Time + longestPause;
        const auto isNear = QLineF(_lastTap.Place, point.position()).length() < maxDistance;
        const auto hasTargetAppearedSince = grabber != _lastTap.Target;
        if (isSoon && isNear && hasTargetAppearedSince)
            event.setExclusiveGrabber(point, nullptr);
        else
            _lastTap = {Clock::Now(), point.position(), grabber};
    }
}

/// A text field by itself would also take the focus, and call the keyboard, for a finger that scrolls.
void GameWindow::FocusTappedField(const QPointerEvent& event)
{
    for (const auto& point : event.points()) {
        auto* touched = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point));
        const auto isTextField = touched && touched->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
        const auto isFingerLifted = point.state() == QEventPoint::Released;
        if (!isTextField || !isFingerLifted)
            continue;
        touched->forceActiveFocus();
        QGuiApplication::inputMethod()->show();
    }
}

void GameWindow::RememberDraggedList(const QPointerEvent& event)
{
    for (const auto& point : event.points())
        if (auto* grabber = event.exclusiveGrabber(point); grabber && grabber->inherits("QQuickFlickable"))
            _draggedList = grabber;
}

/// A list whose window closes under a finger isn't told that the finger has left, and would take the next tap for that drag.
void GameWindow::EndAbandonedDrag()
{
    if (!_draggedList || !_draggedList->property("dragging").toBool())
        return;
    _draggedList->setProperty("interactive", false);
    _draggedList->setProperty("interactive", true);
}

static bool IsRunningList(const QQuickItem* item)
{
    const auto isPulled = item->property("verticalOvershoot").toDouble() != 0 || item->property("horizontalOvershoot").toDouble() != 0;
    return item->inherits("QQuickFlickable") && item->property("moving").toBool() && !item->property("dragging").toBool() && !isPulled;
}

/// A finger that stops a running list presses nothing in it, and may scroll on.
void GameWindow::PassTouchToStoppedList(QPointerEvent& event)
{
    for (const auto& point : event.points())
        for (auto* item = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point)); item; item = item->parentItem())
            if (point.state() == QEventPoint::Pressed && IsRunningList(item))
                event.setExclusiveGrabber(point, item);
}
