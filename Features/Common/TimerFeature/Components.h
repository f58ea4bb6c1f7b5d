#pragma once

#include "Features/Contexts.h"

/// Timers count every frame, on and on. Who starts one marks the same entity with a component of its
/// own, reacts once the timer is `Expired` beside it, and then removes one of the two:
///
///     React<Added<DecreasingTimer>, PassTurnSystem>(Expired<ChangeTurn>);

struct DecreasingTimer {
    using Kind = Game<AnyEvent>;
    float Value = 0;
};

struct DecreasingTimerCore {
    using Kind = Core<AnyEvent>;
    /// A float would be too coarse: some timers last a week, and a frame would take nothing from them.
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

/// A filter: the countdown beside `Marker` has passed below zero.
template <class Marker>
constexpr auto Expired = [](auto entity) {
    if (!entity.template Has<Marker>())
        return false;
    if constexpr (std::is_same_v<decltype(entity), GameEntity>)
        return entity.template Has<DecreasingTimer>() && entity.template Get<DecreasingTimer>().Value < 0;
    else
        return entity.template Has<DecreasingTimerCore>() && entity.template Get<DecreasingTimerCore>().Value < 0;
};
