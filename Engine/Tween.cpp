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

struct Running {
    QPointer<QObject> Target;
    bool HasTarget;
    const char* Property;
    QVariant From;
    QVariant To;
    float Seconds;
    QEasingCurve Ease;
    End OnEnd;
    float Elapsed = 0;
    bool IsStopped = false;
};

std::vector<std::shared_ptr<Running>> running;

QVariant Between(const QVariant& from, const QVariant& to, double share)
{
    const auto mix = [share](double a, double b) { return a + (b - a) * share; };
    if (to.typeId() != QMetaType::QColor)
        return mix(from.toDouble(), to.toDouble());
    const auto a = from.value<QColor>();
    const auto b = to.value<QColor>();
    return QColor::fromRgbF(mix(a.redF(), b.redF()), mix(a.greenF(), b.greenF()), mix(a.blueF(), b.blueF()), mix(a.alphaF(), b.alphaF()));
}

void StopWhere(auto&& chosen)
{
    for (const auto& tween : running)
        if (chosen(*tween))
            tween->IsStopped = true;
}

/// Says whether the tween goes on.
bool Step(Running& tween)
{
    if (tween.HasTarget && !tween.Target)
        return false;
    tween.Elapsed += Clock::DeltaTime();
    const bool isOver = tween.Elapsed >= tween.Seconds;
    if (tween.Target)
        tween.Target->setProperty(
            tween.Property, isOver ? tween.To : Between(tween.From, tween.To, tween.Ease.valueForProgress(tween.Elapsed / tween.Seconds)));
    // The change of the property may have stopped it.
    if (tween.IsStopped)
        return false;
    if (isOver && tween.OnEnd)
        tween.OnEnd();
    return !isOver;
}

} // namespace

void To(QObject* target, const char* property, const QVariant& value, float seconds, const QEasingCurve& ease, End end)
{
    if (target)
        StopWhere([&](const Running& other) { return other.Target == target && std::strcmp(other.Property, property) == 0; });
    const auto from = target ? target->property(property) : QVariant{};
    running.push_back(std::make_shared<Running>(Running{target, target != nullptr, property, from, value, seconds, ease, std::move(end)}));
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
    To(item, "y", position.y(), seconds, ease, std::move(end));
}

void Stop(QObject* target)
{
    StopWhere([target](const Running& tween) { return tween.Target == target; });
}

void StopInside(QQuickItem* parent)
{
    StopWhere([parent](const Running& tween) {
        const auto* item = qobject_cast<QQuickItem*>(tween.Target);
        return item && (item == parent || parent->isAncestorOf(item));
    });
}

void StopAll()
{
    StopWhere([](const Running&) { return true; });
}

void StepAll()
{
    for (const auto& tween : std::vector(running))
        if (!tween->IsStopped && !Step(*tween))
            tween->IsStopped = true;
    std::erase_if(running, [](const auto& tween) { return tween->IsStopped; });
}

} // namespace Tween
