/*
 * Times a press on the child items without taking it from them. The event filter keeps track of
 * whether a press is under way, and `Update` adds up its length frame by frame.
 */
#include "Features/Common/SharedServices/KestromLongPress.h"

#include "Engine/Clock.h"

#include <QMouseEvent>
#include <QQuickWindow>

bool KestromLongPress::childMouseEventFilter(QQuickItem* /*child*/, QEvent* event)
{
    if (event->type() == QEvent::MouseButtonPress) {
        pressing = true;
        currentPressed = 0;
    } else if (event->type() == QEvent::MouseButtonRelease) {
        pressing = false;
    } else if (event->type() == QEvent::MouseMove) {
        // A press that leaves the bounds stays ended, even if the pointer comes back.
        pressing = pressing && contains(mapFromScene(static_cast<QMouseEvent*>(event)->scenePosition()));
    }
    return false;
}

void KestromLongPress::Update()
{
    constexpr float longPress = 1;
    if (!pressing)
        return;
    const auto previousPressed = currentPressed;
    currentPressed += Clock::DeltaTime();
    // Only the frame that crosses the limit emits the signal: 0.99 to 1.01 does, 1.01 to 1.03
    // doesn't.
    if (previousPressed <= longPress && currentPressed > longPress)
        emit longPressed();
}
