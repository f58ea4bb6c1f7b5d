#include "Scenes/Application.h"
#include "Tests/Harness/Simulation/Simulation.h"

#include <cstdio>
#include <QElapsedTimer>

/// lives FIRST [LAST [STEPS]]: the simulated lives of these seeds.
int main(int argc, char** argv)
{
    QHashSeed::setDeterministicGlobalSeed();
    Application::UseNoDisplay();
    const Application application(argc, argv, GameController::BuildType::Charbarg);
    SceneObject::StandInsAreAllowed = true;
    const auto number = [&](int place, int otherwise) { return argc > place ? std::atoi(argv[place]) : otherwise; };
    const auto first = number(1, 1), last = number(2, first);
    int failures = 0;
    QElapsedTimer time;
    time.start();
    for (int seed = first; seed <= last; ++seed)
        if (const auto fault = Simulation(seed).Live(number(3, 12)); !fault.isEmpty())
            ++failures, std::puts(qPrintable(fault)), std::fflush(stdout);
    std::printf("%d of %d seeds have failed, in %.1f s\n", failures, last - first + 1, time.elapsed() / 1000.);
    return failures > 0;
}
