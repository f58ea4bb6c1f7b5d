/*
 * Keeps the timers running by letting each change cause the next one. Setting a timer component
 * triggers its system, which replaces the value with one that is a frame further on, and this
 * triggers the system again. No list of running timers is needed.
 */
#include "Features/Common/TimerFeature/TimerFeature.h"

#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Common/TimerFeature/Components.h"

static const AllFeature::Registration<TimerFeature> registration;

// Each system replaces its timer, which triggers the same system again in the next frame.

static void IncreaseTimerSystem(GameEntity timer)
{
    timer.Replace<IncreasingTimer>(timer.Get<IncreasingTimer>().Value + Clock::DeltaTime());
}

static void DecreaseTimerSystem(GameEntity timer)
{
    // Nothing stops at 0: a countdown at 0.01 becomes -0.01 after a frame of 0.02 seconds, which
    // is what `Expired` looks for.
    timer.Replace<DecreasingTimer>(timer.Get<DecreasingTimer>().Value - Clock::DeltaTime());
}

static void IncreaseCoreTimerSystem(CoreEntity timer)
{
    timer.Replace<IncreasingTimerCore>(timer.Get<IncreasingTimerCore>().Value + Clock::DeltaTime());
}

static void DecreaseCoreTimerSystem(CoreEntity timer)
{
    timer.Replace<DecreasingTimerCore>(timer.Get<DecreasingTimerCore>().Value - Clock::DeltaTime());
}

TimerFeature::TimerFeature() : Feature("TimerFeature")
{
    React<Added<IncreasingTimer>, IncreaseTimerSystem>();
    React<Added<DecreasingTimer>, DecreaseTimerSystem>();
    React<Added<IncreasingTimerCore>, IncreaseCoreTimerSystem>();
    React<Added<DecreasingTimerCore>, DecreaseCoreTimerSystem>();
}
