/*
 * Splits a range of seeds among parallel processes of the `lives` program, and reports the output
 * of a process that fails.
 */
#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QProcess>
#include <QThread>

/// Runs a `Simulation` for ten thousand seeds, distributed over all cores.
static void LivesWithTwoDevices(benchmark::State& state)
{
    constexpr int lives = 10'000;
    const auto count = QThread::idealThreadCount();
    for (auto _ : state) {
        std::vector<std::unique_ptr<QProcess>> processes;
        for (int i = 0; i < count; ++i) {
            // Multiplying before dividing leaves no gap or overlap, even if the division has a
            // remainder. Three processes get the seeds 1 to 3333, 3334 to 6666 and 6667 to 10000.
            const auto first = i * lives / count + 1, last = (i + 1) * lives / count;
            processes.push_back(std::make_unique<QProcess>());
            processes.back()->start(
                QCoreApplication::applicationDirPath() + "/lives", {QString::number(first), QString::number(last)}, QProcess::ReadOnly);
        }
        for (const auto& process : processes)
            if (!process->waitForFinished(-1) || process->exitCode() != 0)
                state.SkipWithError(process->readAllStandardOutput().constData());
    }
}
BENCHMARK(LivesWithTwoDevices)->Iterations(1)->Unit(benchmark::kSecond);
