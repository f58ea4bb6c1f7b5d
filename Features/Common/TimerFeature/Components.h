#pragma once

#include "Features/Contexts.h"

/// Timers change in every frame. To run a system when a countdown falls below 0, add a marker component of your own, such as `ChangeTurn`,
/// to the countdown's entity. Then register the system with the filter `Expired`:
///
///     React<Added<DecreasingTimer>, PassTurnOrEndHandSystem>(Expired<ChangeTurn>);
///
/// Countdowns continue below 0, so the system runs again in every frame. To prevent this, remove the countdown or the marker, or restart
/// the countdown.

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
