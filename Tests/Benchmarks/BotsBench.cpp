/*
 * Measures the computer player in two ways. Move repeats one decision on a fixed position and
 * times it, while Wins plays complete matches against random taps and reports their results as
 * counters. Move works directly on the global core and game and clears both at the end; Wins keeps
 * one BenchWorld for all its matches.
 */
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/Position.h"
#include "Tests/Harness/World.h"

#include <benchmark/benchmark.h>

namespace {

using enum TypeOfGame;

// Positions in which the computer must consider many captures, its own or its opponent's.

const Position manyCaptures{
    Charbarg, 1, 6, 3, 3, "AC AD AH AS", "2C 2D 2H 2S 4C 4D 4H 4S 6C 6D 6H 6S 8C 8D 8H 8S 10C 10D 10H 10S", "9C 9D 9H 9S"};
const Position manyLosses{Charbarg, 1, 6, 3, 3, "AC AD AH AS", "3C 3D 3H 3S 6C 6D 6H 6S 9C 9D 9H 9S", "4C 4D 4H 4S"};
const Position manyGroups{Ridad, 1, 6, 3, 3, "10C 10D 10H 10S", "5C 5D 5H 5S AC 2D 3H 4S 6C 7H 8H 9S", "AD AH AS 6S"};
const Position nothingTaken{
    Cassino, 1, 6, 3, 3, "10C 10D 10H 10S", "AC AD AH AS 2C 2D 2H 2S 3C 3D 3H 3S 4C 4D 4H 4S 5C 5D 5H 5S", "9C 9D 9H 9S"};

/// Measures how long the computer takes to choose a move.
void Move(benchmark::State& state, const Position& position)
{
    const BotSystems computer;
    position.LayOutCards();
    for (auto _ : state) {
        computer.ChooseMove();
        // The turn is taken away and given again so that the next pass finds a new turn to decide.
        // This cost is part of the measured time.
        Seats::SeatOf(2).Remove<Turn>().Add<Turn>();
    }
    // The cards and seats are global, so without this the next benchmark would start with the
    // remains of this position.
    core.Clear();
    game.Clear();
}
BENCHMARK_CAPTURE(Move, CharbargCaptures, manyCaptures)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Move, CharbargDrops, manyLosses)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Move, Ridad, manyGroups)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Move, Cassino, nothingTaken)->Unit(benchmark::kMillisecond);

/// Measures how many of a thousand matches the computer wins against a player who taps cards at random.
void Wins(benchmark::State& state, TypeOfGame type)
{
    const BenchWorld world;
    int wins = 0;
    int unfinished = 0;
    for (auto _ : state) {
        const auto winner = Players::PlayMatch(type, [] { Players::TapRandomly(); });
        wins += winner == Seats::OtherId(Seats::LocalId()) ? 1 : 0;
        unfinished += winner == 0 ? 1 : 0;
    }
    // Unfinished matches stay in the divisor: 600 wins and 50 unfinished matches in 1,000 give 60,
    // not 63.
    state.counters["computer wins %"] = 100. * wins / static_cast<double>(state.iterations());
    state.counters["unfinished"] = unfinished;
}
BENCHMARK_CAPTURE(Wins, Charbarg, Charbarg)->Iterations(1000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Wins, Ridad, Ridad)->Iterations(1000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Wins, Cassino, Cassino)->Iterations(1000)->Unit(benchmark::kMillisecond);

} // namespace
