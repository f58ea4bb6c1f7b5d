#pragma once

#include <functional>
#include <QEasingCurve>
#include <QPointF>
#include <QVariant>

class QQuickItem;

/// Moves properties of objects over game time. A property follows one tween: a newer one takes over
/// from where it is, and the older one's end is not called. Without a target only the time passes.
namespace Tween {

using End = std::function<void()>;

/// `value` is a number or a colour.
void To(QObject* target, const char* property, const QVariant& value, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad,
    End end = {});

void Fade(QQuickItem* item, float opacity, float seconds, End end = {});
void Scale(QQuickItem* item, float scale, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});
void Rotate(QQuickItem* item, float degrees, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});
/// To a position in the item's parent.
void Move(QQuickItem* item, QPointF position, float seconds, const QEasingCurve& ease = QEasingCurve::OutQuad, End end = {});

/// Leaves the target as it is; the ends are not called.
void Stop(QObject* target);
/// The same for everything inside an item.
void StopInside(QQuickItem* parent);
void StopAll();

void StepAll();

} // namespace Tween
