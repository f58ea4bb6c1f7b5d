#include "Tests/Harness/MatchWorld.h"

#include <benchmark/benchmark.h>

/// A thousand online matches in each of which something breaks.
static void MatchesWithMishaps(benchmark::State& state)
{
    MishapWorld world;
    int seed = 1000;
    for (auto _ : state)
        if (const auto fault = world.PlayWithMishap(seed++); !fault.isEmpty())
            return state.SkipWithError(qPrintable(fault));
    state.counters["matches"] = world.Matches;
    state.counters["broken off searches"] = world.BrokenOffSearches;
    state.counters["results seen by one side"] = world.ResultsSeenByOneSide;
}
BENCHMARK(MatchesWithMishaps)->Iterations(1000)->Unit(benchmark::kMillisecond);
