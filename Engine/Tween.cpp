/*
 * Moves properties towards their end values, one step for each call of `StepAll`. `To`, which the
 * shorthands call, appends to a shared list, and `StepAll` advances the running entries by the
 * clock's delta. Stopping only marks an entry. Marked entries leave the list at the end of
 * `StepAll`, so property setters and `end` callbacks can start or stop tweens during a step.
 */
#include "Engine/Tween.h"

#include "Engine/Clock.h"

#include <cstring>
#include <memory>
#include <QColor>
#include <QPointer>
#include <QQuickItem>
#include <vector>

namespace Tween {

namespace {

struct RunningTween {
    QPointer<QObject> Target;
    // Tells a tween that only waits from one whose target was destroyed, because `Target` is null
    // in both cases.
    bool HasTarget;
    // Only the pointer is kept, so the string must outlive the tween, as a literal does.
    const char* Property;
    QVariant From;
    QVariant To;
    float Seconds;
    QEasingCurve Ease;
    End OnEnd;
    float Elapsed = 0;
    bool IsStopped = false;
};

std::vector<std::shared_ptr<RunningTween>> tweens;

QVariant Interpolate(const QVariant& from, const QVariant& to, double progress)
{
    const auto mix = [progress](double a, double b) { return a + (b - a) * progress; };
    // The type of the end value decides. From 40 to 80, a progress of 0.25 gives 50.
    if (to.typeId() != QMetaType::QColor)
        return mix(from.toDouble(), to.toDouble());
    const auto a = from.value<QColor>();
    const auto b = to.value<QColor>();
    return QColor::fromRgbF(mix(a.redF(), b.redF()), mix(a.greenF(), b.greenF()), mix(a.blueF(), b.blueF()), mix(a.alphaF(), b.alphaF()));
}

void StopWhere(auto&& matches)
{
    for (const auto& tween : tweens)
        if (matches(*tween))
            tween->IsStopped = true;
}

QVariant CurrentValue(const RunningTween& tween)
{
    // Also keeps a duration of 0 from reaching the division, and ends on exactly `To` whatever the
    // curve returns.
    if (tween.Elapsed >= tween.Seconds)
        return tween.To;
    return Interpolate(tween.From, tween.To, tween.Ease.valueForProgress(tween.Elapsed / tween.Seconds));
}

void Advance(RunningTween& tween)
{
    const auto isTargetGone = tween.HasTarget && !tween.Target;
    if (isTargetGone) {
        tween.IsStopped = true;
        return;
    }
    tween.Elapsed += Clock::DeltaTime();
    if (tween.Target)
        tween.Target->setProperty(tween.Property, CurrentValue(tween));
    // Setting the property may have stopped the tween.
    if (tween.IsStopped || tween.Elapsed < tween.Seconds)
        return;
    if (tween.OnEnd)
        tween.OnEnd();
    tween.IsStopped = true;
}

} // namespace

void To(QObject* target, const char* property, const QVariant& value, float seconds, const QEasingCurve& ease, End end)
{
    const auto isReplaced = [&](const RunningTween& other) { return other.Target == target && std::strcmp(other.Property, property) == 0; };
    if (target)
        StopWhere(isReplaced);
    const auto from = target ? target->property(property) : QVariant{};
    tweens.push_back(std::make_shared<RunningTween>(RunningTween{
        .Target = target,
        .HasTarget = target != nullptr,
        .Property = property,
        .From = from,
        .To = value,
        .Seconds = seconds,
        .Ease = ease,
        .OnEnd = std::move(end),
    }));
}

void Fade(QQuickItem* item, float opacity, float seconds, End end)
{
    To(item, "opacity", opacity, seconds, QEasingCurve::OutQuad, std::move(end));
}

void Scale(QQuickItem* item, float scale, float seconds, const QEasingCurve& ease, End end)
{
    To(item, "scale", scale, seconds, ease, std::move(end));
}

void Rotate(QQuickItem* item, float degrees, float seconds, const QEasingCurve& ease, End end)
{
    To(item, "rotation", degrees, seconds, ease, std::move(end));
}

void Move(QQuickItem* item, QPointF position, float seconds, const QEasingCurve& ease, End end)
{
    To(item, "x", position.x(), seconds, ease);
    // `end` belongs to the y tween alone, so replacing that tween drops it, while replacing the x
    // tween doesn't.
    To(item, "y", position.y(), seconds, ease, std::move(end));
}

void Stop(QObject* target)
{
    StopWhere([target](const RunningTween& tween) { return tween.Target == target; });
}

void StopInside(QQuickItem* parent)
{
    StopWhere([parent](const RunningTween& tween) {
        // Null for tweens that only wait and for targets that aren't items, so those run on.
        const auto* item = qobject_cast<QQuickItem*>(tween.Target);
        return item && (item == parent || parent->isAncestorOf(item));
    });
}

void StopAll()
{
    StopWhere([](const RunningTween&) { return true; });
}

void StepAll()
{
    // Iterates over a copy, because `end` or a property change can call `To`, which may reallocate
    // `tweens`. Tweens added meanwhile first advance in the next step, and those stopped earlier
    // in this pass are skipped.
    for (const auto& tween : std::vector(tweens))
        if (!tween->IsStopped)
            Advance(*tween);
    std::erase_if(tweens, [](const auto& tween) { return tween->IsStopped; });
}

} // namespace Tween
