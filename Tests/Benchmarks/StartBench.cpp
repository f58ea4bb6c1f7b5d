#include "Engine/Configuration.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Tests/Harness/TestServer.h"

#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include <QThread>

namespace {

struct FirstStart : OnlineWorld {
    void TestBody() override { }
    bool LogIn()
    {
        return RunUntil([] { return core.Count<PlayfabAuthenticate>() > 0 && core.Count<NakamaAuthenticate>() > 0; });
    }
};

/// Starts the server and the application, and logs a new player in to both back ends over real sockets.
void BothLogins(benchmark::State& state)
{
    for (auto _ : state) {
        if (!FirstStart().LogIn())
            state.SkipWithError("A login did not come");
    }
}
BENCHMARK(BothLogins)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Runs a program of this build in a separate process, as a new player with a separate server.
class Launch {
public:
    explicit Launch(const QString& program)
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("XDG_DATA_HOME", _home.path());
        environment.insert("XDG_CONFIG_HOME", _home.path());
        environment.insert("XDG_CACHE_HOME", _home.path());
        QStringList settings;
        for (const QString key : {"LocalServer/Address", "PlayFab/Address", "Nakama/Port", "AlternativeBackend/Port", "Realtime/TcpPort",
                 "Internet/ServerToPing"})
            settings << "--set" << key + '=' + Configuration::Text(key);
        _process.setProcessEnvironment(environment);
        _time.start();
        _process.start(QCoreApplication::applicationDirPath() + '/' + program, settings);
    }
    ~Launch()
    {
        _process.kill();
        _process.waitForFinished();
    }

    bool HasDrawn() { return _process.readAllStandardError().contains("drawn"); }
    bool HasUsedBothLogins() { return _server.Requests("/Client/GetTime") > 0 && _server.Requests("GET /v2/storage") > 0; }

    bool WaitUntil(bool (Launch::*isThere)())
    {
        while (!(this->*isThere)()) {
            if (_time.hasExpired(30'000))
                return false;
            QCoreApplication::processEvents();
            QThread::usleep(500);
        }
        return true;
    }

    double Seconds() const { return static_cast<double>(_time.nsecsElapsed()) / 1e9; }

    /// Returns the CPU time of all threads of the process. Unlike `Seconds`, it hardly depends on the load of the machine.
    double MillisecondsOfWork() const
    {
        clockid_t clock{};
        timespec time{};
        clock_getcpuclockid(static_cast<pid_t>(_process.processId()), &clock);
        clock_gettime(clock, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    }

private:
    TestServer _server;
    QTemporaryDir _home;
    QProcess _process;
    QElapsedTimer _time;
};

/// Measures the time from the start of a process until `isThere` returns true. If `isThere` waits for a login, this includes loading the
/// main scene.
void Start(benchmark::State& state, const QString& program, bool (Launch::*isThere)())
{
    double work = 0;
    for (auto _ : state) {
        Launch launch(program);
        if (!launch.WaitUntil(isThere))
            return state.SkipWithError("The program did not get there");
        state.SetIterationTime(launch.Seconds());
        work += launch.MillisecondsOfWork();
    }
    state.counters["work_ms"] = {work, benchmark::Counter::kAvgIterations};
}

void ThreeStarts(benchmark::internal::Benchmark* benchmark)
{
    benchmark->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(Start, FirstPicture, "firstpicture", &Launch::HasDrawn)->Apply(ThreeStarts);
BENCHMARK_CAPTURE(Start, BothLogins, "charbarg", &Launch::HasUsedBothLogins)->Apply(ThreeStarts);

} // namespace
