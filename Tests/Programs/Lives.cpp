#include "Scenes/Application.h"
#include "Tests/Harness/Simulation/Simulation.h"

#include <cstdio>
#include <QElapsedTimer>

namespace {

/// Repeats a failing simulation, leaving out events that the failure doesn't need. Returns the failure and the remaining steps. Steps that
/// disturb the application are marked with "!".
QString FaultWithFewestEvents(int seed, int steps)
{
    QString fault;
    QStringList needed, skipped;
    const auto fails = [&](const QStringList& without) {
        Simulation simulation(seed, without);
        const auto found = simulation.Live(steps);
        if (found.isEmpty())
            return false;
        fault = found;
        if (without.isEmpty())
            needed = simulation.Events().Included();
        return true;
    };
    fails({});
    for (auto index = needed.size() - 1; index >= 0; --index)
        if (fails(skipped + QStringList{needed[index]}))
            skipped << needed[index];
    return fault;
}

} // namespace

/// Usage: lives [FIRST [LAST [STEPS]]]. Runs a `Simulation` for each seed from FIRST to LAST.
int main(int argc, char** argv)
{
    QHashSeed::setDeterministicGlobalSeed();
    Application::DrawOffScreen();
    const Application application(argc, argv, GameController::BuildType::Charbarg);
    SceneObject::StandInsAreAllowed = true;
    const auto number = [&](int index, int defaultNumber) { return argc > index ? std::atoi(argv[index]) : defaultNumber; };
    const auto first = number(1, 1), last = number(2, first), steps = number(3, 12);
    int failures = 0;
    QElapsedTimer time;
    time.start();
    for (int seed = first; seed <= last; ++seed) {
        if (Simulation(seed).Live(steps).isEmpty())
            continue;
        ++failures;
        std::puts(qPrintable(FaultWithFewestEvents(seed, steps)));
        std::fflush(stdout);
    }
    std::printf("%d of %d seeds have failed, in %.1f s\n", failures, last - first + 1, time.elapsed() / 1000.);
    return failures > 0;
}
