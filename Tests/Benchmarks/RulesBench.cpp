#include "Features/Table/TableServices/MathService.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/World.h"

#include <benchmark/benchmark.h>

namespace {

/// Measures a whole match in which both seats tap at random.
void WholeGame(benchmark::State& state, TypeOfGame type)
{
    const BenchWorld world;
    for (auto _ : state)
        Players::PlayMatch(type, [] { Players::TapRandomlyForBoth(); });
}
BENCHMARK_CAPTURE(WholeGame, Charbarg, TypeOfGame::Charbarg)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WholeGame, Ridad, TypeOfGame::Ridad)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WholeGame, Cassino, TypeOfGame::Cassino)->Unit(benchmark::kMillisecond);

/// The ranks of 17 cards. No combination of them adds up to 10.
const std::vector<int> fullTable{9, 9, 9, 9, 8, 8, 8, 8, 7, 7, 7, 7, 6, 6, 6, 6, 5};

void CountWorstTable(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(MathService::CalculateCombinations(fullTable, 10));
}
BENCHMARK(CountWorstTable);

void SplitWorstTable(benchmark::State& state)
{
    // These ranks add up to a multiple of ten, but can't be divided into groups that each add up to ten. The search needs many steps to
    // find this out.
    const std::vector<int> lowCards{7, 7, 7, 6, 6, 6, 6, 5, 4, 3, 3, 2, 2, 2, 1, 1, 1, 1};
    for (auto _ : state)
        benchmark::DoNotOptimize(MathService::MultiCollecterChecker(lowCards, 10));
}
BENCHMARK(SplitWorstTable);

} // namespace
