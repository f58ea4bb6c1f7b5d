#include "Scenes/Application.h"
#include "Tests/Harness/Soak/Walk.h"

#include <csignal>
#include <cstdio>
#include <execinfo.h>
#include <QDir>
#include <QElapsedTimer>
#include <unistd.h>

/// Makes sanitizer errors abort the process, so that `OnCrash` prints the seed. Doesn't report leaks, because Qt keeps its images until
/// the end.
extern "C" const char* __asan_default_options()
{
    return "abort_on_error=1:detect_leaks=0";
}

namespace {

constexpr unsigned longestStep = 120;

const Journal* journal = nullptr;

void Print(const QString& text)
{
    std::puts(qPrintable(text));
    std::fflush(stdout);
}

void OnCrash(int signal)
{
    std::signal(SIGALRM, SIG_DFL);
    std::signal(signal, SIG_DFL);
    alarm(10);
    void* calls[40];
    backtrace_symbols_fd(calls, backtrace(calls, std::size(calls)), STDOUT_FILENO);
    Print(QString("Seed %1: %2\n%3").arg(journal->Seed).arg(signal == SIGALRM ? "it hangs" : strsignal(signal), journal->LastSteps()));
    std::raise(signal);
}

QString Listed(const QMap<QString, int>& figures, int least)
{
    QStringList entries;
    for (const auto& [name, figure] : figures.asKeyValueRange())
        if (figure >= least)
            entries += QString("%1 %2").arg(name).arg(figure);
    return entries.join(", ");
}

} // namespace

/// Usage: soak SEED MINUTES [FOLDER]. Runs a `Walk` for this many minutes of game time. FOLDER receives a list of all steps, and images of
/// failures. The seed also determines the game, the preferred back end, the initial balances, how often the player plays online and how
/// often the application is killed. The same build repeats the same steps for a seed.
int main(int argc, char** argv)
{
    if (argc < 3) {
        Print("soak SEED MINUTES [FOLDER]");
        return 2;
    }
    using enum GameController::BuildType;
    const auto seed = std::atoi(argv[1]);
    QHashSeed::setDeterministicGlobalSeed();
    Application::DrawOffScreen();
    Application application(argc, argv, seed % 10 == 7 ? Ridad : seed % 10 == 8 ? Cassino : Charbarg);
    const auto folder = argc > 3 ? argv[3] : QDir::tempPath() + "/soak";
    QFile steps(QString("%1/soak-%2.txt").arg(folder).arg(seed));
    if (!QDir().mkpath(folder) || !steps.open(QFile::WriteOnly | QFile::Unbuffered))
        qFatal("%s can't be written.", qPrintable(steps.fileName()));

    Walk walk(seed, folder);
    journal = &walk.Log;
    walk.Log.OnFailure = Print;
    walk.Log.OnStep = [&](const QString& step) {
        steps.write(step.toUtf8() + '\n');
        alarm(longestStep);
    };
    for (const auto signal : {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGALRM})
        std::signal(signal, OnCrash);

    QElapsedTimer realTime;
    realTime.start();
    for (auto minutes = std::atof(argv[2]); minutes > 0; minutes -= 60) {
        walk.ExploreFor(std::min(minutes, 60.0) * 60);
        Print(
            QString("Most growth within a run, after %1 hours: %2").arg(walk.Log.Seconds / 3600, 0, 'f', 1).arg(Listed(walk.Growth(), 10)));
    }
    Print(QString("Seed %1 has walked %2 hours in %3 s, with %4 failures. Steps and pictures are in %5.")
            .arg(seed)
            .arg(walk.Log.Seconds / 3600, 0, 'f', 2)
            .arg(realTime.elapsed() / 1000)
            .arg(walk.Log.Failures.size())
            .arg(folder));
    Print(QString("  %1, different controls %2").arg(Listed(walk.Log.Counts, 1)).arg(walk.TimesUsed().size()));
    return walk.Log.Failures.isEmpty() ? 0 : 1;
}
