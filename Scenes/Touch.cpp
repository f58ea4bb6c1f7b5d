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
        // An on-screen keyboard may not have committed the last word yet. Commit it now, because the touched item may need the whole text.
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

/// Accepts double taps, because Qt would otherwise discard the second of two quick touches. Text fields are an exception: there, a double
/// click selects a word.
bool GameWindow::AcceptDoubleTap(QObject* target, QEvent& event)
{
    const auto* item = qobject_cast<QQuickItem*>(target);
    if (!item || item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod))
        return false;
    event.accept();
    return true;
}

/// Handles the Enter key of an on-screen keyboard, which sends a line break. The field receives a press of the Enter key instead.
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

/// Focuses a tapped text field and opens the on-screen keyboard. Text fields don't do this themselves (`activeFocusOnPress` is false),
/// because a press can also be the start of scrolling.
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

/// Ends the drag of a list whose window was closed during the drag. Such a list isn't notified when the finger is lifted, and would treat
/// the next tap as part of the drag.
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

/// Makes a touch on a scrolling list stop or drag the list instead of pressing an item in it.
void GameWindow::PassTouchToStoppedList(QPointerEvent& event)
{
    for (const auto& point : event.points())
        for (auto* item = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point)); item; item = item->parentItem())
            if (point.state() == QEventPoint::Pressed && IsRunningList(item))
                event.setExclusiveGrabber(point, item);
}
