#include "Features/Table/TableServices/MathService.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/World.h"

#include <benchmark/benchmark.h>

namespace {

/// Both seats tap at random until one has won.
void WholeGame(benchmark::State& state, TypeOfGame type)
{
    const BenchWorld world;
    for (auto _ : state)
        Players::PlayMatch(type, [] { Players::TapRandomlyForBoth(); });
}
BENCHMARK_CAPTURE(WholeGame, Charbarg, TypeOfGame::Charbarg)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WholeGame, Ridad, TypeOfGame::Ridad)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WholeGame, Cassino, TypeOfGame::Cassino)->Unit(benchmark::kMillisecond);

/// All 17 places of the table are taken, and nothing fits.
const std::vector<int> fullTable{9, 9, 9, 9, 8, 8, 8, 8, 7, 7, 7, 7, 6, 6, 6, 6, 5};

void CountWorstTable(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(MathService::CalculateCombinations(fullTable, 10));
}
BENCHMARK(CountWorstTable);

void SplitWorstTable(benchmark::State& state)
{
    // They add up to a multiple of ten, but every way to split them fails, and late.
    const std::vector<int> lowCards{7, 7, 7, 6, 6, 6, 6, 5, 4, 3, 3, 2, 2, 2, 1, 1, 1, 1};
    for (auto _ : state)
        benchmark::DoNotOptimize(MathService::MultiCollecterChecker(lowCards, 10));
}
BENCHMARK(SplitWorstTable);

} // namespace
