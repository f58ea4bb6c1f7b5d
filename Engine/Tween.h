#pragma once

#include <functional>
#include <QEasingCurve>
#include <QPointF>
#include <QVariant>

class QQuickItem;

/// Animates properties of objects in game time. A new tween starts at the property's current value, and replaces an older tween of the
/// same property, whose `end` isn't called. A tween without a target only waits, then calls `end`.
namespace Tween {

using End = std::function<void()>;

/// `value` is a number or a colour.
void To(QObject* target, const char* property, const QVariant& value, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad,
    End end = {});

void Fade(QQuickItem* item, float opacity, float seconds, End end = {});
void Scale(QQuickItem* item, float scale, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});
void Rotate(QQuickItem* item, float degrees, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});
/// Moves the item to a position in its parent.
void Move(QQuickItem* item, QPointF position, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});

/// Stops all tweens of the target. Its properties keep their current values, and `end` isn't called.
void Stop(QObject* target);
/// Like `Stop`, but for `parent` and all items inside it.
void StopInside(QQuickItem* parent);
void StopAll();

void StepAll();

} // namespace Tween
