#include "Scenes/Application.h"

#include <benchmark/benchmark.h>

/// bench --benchmark_filter=…
int main(int argc, char** argv)
{
    benchmark::Initialize(&argc, argv);
    Application::UseNoDisplay();
    const Application application(argc, argv, GameController::BuildType::Charbarg);
    SceneObject::StandInsAreAllowed = true;
    benchmark::RunSpecifiedBenchmarks();
}
