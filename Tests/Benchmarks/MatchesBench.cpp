/*
 * Uses the benchmark loop as a long search for faulty matches: one world plays a match per
 * iteration, and an empty string from it means that the match was correct. The counters appear
 * only after a run without a fault, since a fault returns before they are set.
 */
#include "Tests/Harness/FaultWorld.h"

#include <benchmark/benchmark.h>

/// Plays matches between two real clients while faults occur. Stops at the first match that ends incorrectly.
template <auto Play>
static void Matches(benchmark::State& state)
{
    FaultWorld world;
    // Each match has its own seed, from 1000 up, so the 300 matches with outages use 1000 to 1299.
    for (int seed = 1000; auto _ : state)
        if (const auto fault = (world.*Play)(seed++); !fault.isEmpty())
            return state.SkipWithError(qPrintable(fault));
    state.counters["matches"] = world.Matches;
    state.counters["begun alone"] = world.BegunAlone;
    state.counters["searches without a match"] = world.SearchesWithoutMatch;
    state.counters["played out"] = world.PlayedOut;
    state.counters["ties"] = world.Ties;
    state.counters["without a winner"] = world.WithoutWinner;
    state.counters["won twice"] = world.WonTwice;
}
BENCHMARK(Matches<&FaultWorld::PlayWithOneFault>)->Name("MatchesWithOneFault")->Iterations(1000)->Unit(benchmark::kMillisecond);
BENCHMARK(Matches<&FaultWorld::PlayWithTwoFaults>)->Name("MatchesWithTwoFaults")->Iterations(1000)->Unit(benchmark::kMillisecond);
BENCHMARK(Matches<&FaultWorld::PlayWithOutages>)->Name("MatchesWithOutages")->Iterations(300)->Unit(benchmark::kMillisecond);
