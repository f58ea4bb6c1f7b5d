#pragma once

#include "Features/Contexts.h"

/// Timers change in every frame, and countdowns continue below 0. To use a countdown, mark its entity with a component of your own, such
/// as `ChangeTurn`, and add a system that runs when the marked countdown is `Expired`:
///
///     React<Added<DecreasingTimer>, PassTurnOrEndHandSystem>(Expired<ChangeTurn>);
///
/// The system runs again in every frame until the countdown or the marker is removed, or the countdown is restarted.

struct DecreasingTimer {
    using Kind = Game<AnyEvent>;
    float Value = 0;
};

struct DecreasingTimerCore {
    using Kind = Core<AnyEvent>;
    /// A `double` can count down several days. A `float` would be too imprecise to subtract a frame's duration from so many seconds.
    double Value = 0;
};

struct IncreasingTimer {
    using Kind = Game<>;
    float Value = 0;
};

struct IncreasingTimerCore {
    using Kind = Core<>;
    float Value = 0;
};

/// A filter that accepts entities with a `Marker` and a countdown below zero.
template <class Marker>
constexpr auto Expired = [](auto entity) {
    if (!entity.template Has<Marker>())
        return false;
    if constexpr (std::is_same_v<decltype(entity), GameEntity>)
        return entity.template Has<DecreasingTimer>() && entity.template Get<DecreasingTimer>().Value < 0;
    else
        return entity.template Has<DecreasingTimerCore>() && entity.template Get<DecreasingTimerCore>().Value < 0;
};
