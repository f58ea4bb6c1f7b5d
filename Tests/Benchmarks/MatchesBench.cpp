#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Tests/Harness/MishapWorld.h"

#include <benchmark/benchmark.h>
#include <QScopedValueRollback>

/// A thousand online matches in each of which something breaks.
static void MatchesWithMishaps(benchmark::State& state)
{
    // Their coins would be in the sums.
    const QScopedValueRollback noAchievements(AchievementService::AchievementUiList, {});
    MishapWorld world;
    int seed = 1000;
    for (auto _ : state)
        if (const auto fault = world.PlayWithMishap(seed++); !fault.isEmpty())
            return state.SkipWithError(qPrintable(fault));
    state.counters["matches"] = world.Matches;
    state.counters["broken off searches"] = world.BrokenOffSearches;
    state.counters["played out"] = world.PlayedOut;
    state.counters["ties"] = world.Ties;
}
BENCHMARK(MatchesWithMishaps)->Iterations(1000)->Unit(benchmark::kMillisecond);
