#include "Scenes/Application.h"
#include "Tests/Harness/Simulation/Simulation.h"

#include <cstdio>
#include <QElapsedTimer>

namespace {

/// Leaves out whatever the fault doesn't take, from the end to the beginning. Faults are marked in what is left.
QString Shortened(int seed, int steps)
{
    QString fault;
    QStringList needed, spared;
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
    for (auto place = needed.size() - 1; place >= 0; --place)
        if (fails(spared + QStringList{needed[place]}))
            spared << needed[place];
    return fault;
}

} // namespace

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
        if (!Simulation(seed).Live(number(3, 12)).isEmpty())
            ++failures, std::puts(qPrintable(Shortened(seed, number(3, 12)))), std::fflush(stdout);
    std::printf("%d of %d seeds have failed, in %.1f s\n", failures, last - first + 1, time.elapsed() / 1000.);
    return failures > 0;
}
