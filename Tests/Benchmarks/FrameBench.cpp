/*
 * Measures the fixed cost of a frame: reactive systems without any change to react to, and timers
 * that keep running.
 */
#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Common/TimerFeature/TimerFeature.h"
#include "Tests/Harness/Stage.h"

#include <benchmark/benchmark.h>

namespace {

// Each number makes a component type of its own, so no two systems in a ManySystems react to the
// same one.
template <int>
struct Part {
    using Kind = Core<>;
    int Value = 0;
};

template <int N>
void PartSystem(CoreEntity)
{
}

struct ManySystems : Feature {
    ManySystems() : Feature("ManySystems") { Add<0>(); }

    template <int N>
    void Add()
    {
        React<Added<Part<N>>, PartSystem<N>>();
        // Ends the recursion at N = 599, so each ManySystems has 600 systems.
        if constexpr (N + 1 < 600)
            Add<N + 1>();
    }
};

/// Measures a frame with 1,200 reactive systems that have nothing to do.
void IdleFrame(benchmark::State& state)
{
    const ManySystems first, second;
    for (auto _ : state) {
        first.Execute();
        second.Execute();
        first.Cleanup();
        second.Cleanup();
    }
}
BENCHMARK(IdleFrame);

void FrameWith200Timers(benchmark::State& state)
{
    const TimerFeature timers;
    // A billion seconds is long enough that no timer ends during the measurement.
    for (int i = 0; i < 200; ++i)
        game.Create<DecreasingTimer>(1e9f);
    Clock::Step(1 / 60.f);
    for (auto _ : state)
        timers.Execute();
    game.Clear();
}
BENCHMARK(FrameWith200Timers);

} // namespace
