/*
 * Runs the registered benchmarks beside a live Application; benchmark::Initialize goes first
 * because it removes its own flags, leaving --on-screen as the first argument.
 */
#include "Scenes/Application.h"

#include <benchmark/benchmark.h>

/// Usage: bench [--on-screen] [--benchmark_filter=…]
int main(int argc, char** argv)
{
    benchmark::Initialize(&argc, argv);
    const auto isOnScreen = argc > 1 && argv[1] == std::string_view("--on-screen");
    if (!isOnScreen)
        Application::DrawOffScreen();
    const Application application(argc, argv, GameController::BuildType::Charbarg);
    SceneObject::StandInsAreAllowed = true;
    benchmark::RunSpecifiedBenchmarks();
}
