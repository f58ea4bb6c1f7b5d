#pragma once

#include "Features/Contexts.h"

/// Timers count in every frame, and don't stop at 0. To use one, add a component of your own to the timer's entity. React when the timer
/// is `Expired`, and then remove the timer or your component:
///
///     React<Added<DecreasingTimer>, PassTurnSystem>(Expired<ChangeTurn>);

struct DecreasingTimer {
    using Kind = Game<AnyEvent>;
    float Value = 0;
};

struct DecreasingTimerCore {
    using Kind = Core<AnyEvent>;
    /// Some timers last a week. A `float` of that size is too coarse to subtract the length of a frame from it.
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
