/*
 * Measures how long a new player waits for both logins, first with the game inside this process
 * and then with the real program as a child process. The first reads the result from core; the
 * second can only see which requests have reached the local server.
 */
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
    // The fixture is a test class, which can't be created without a TestBody. The benchmark calls
    // LogIn directly instead.
    void TestBody() override { }
    bool LogIn()
    {
        return PassUntil([] { return core.Count<PlayfabAuthenticate>() > 0 && core.Count<NakamaAuthenticate>() > 0; });
    }
};

/// The server and the game start, and a new player logs in to both back ends over real sockets.
void BothLogins(benchmark::State& state)
{
    for (auto _ : state) {
        if (!FirstStart().LogIn())
            state.SkipWithError("A login did not come");
    }
}
BENCHMARK(BothLogins)->Unit(benchmark::kMillisecond)->UseRealTime();

/// From the start of the real program, as a new player, until it has used both of its logins.
void StartToBothLogins(benchmark::State& state)
{
    for (auto _ : state) {
        TestServer server;
        const QTemporaryDir home;
        auto environment = QProcessEnvironment::systemEnvironment();
        // An empty home makes the program a new player in every iteration, whatever an earlier run
        // has saved.
        environment.insert("XDG_DATA_HOME", home.path());
        environment.insert("XDG_CONFIG_HOME", home.path());
        QStringList settings;
        for (const QString key : {"PlayFab/Address", "Nakama/Port", "AlternativeBackend/Port", "Realtime/TcpPort", "Internet/ServerToPing"})
            settings << "--set" << key + '=' + Configuration::Text(key);
        const auto isLoggedIn = [&] { return server.Requests("/Client/GetTime") > 0 && server.Requests("GET /v2/storage") > 0; };

        QProcess program;
        program.setProcessEnvironment(environment);
        QElapsedTimer time;
        time.start();
        program.start(QCoreApplication::applicationDirPath() + "/charbarg", settings);
        while (!isLoggedIn() && !time.hasExpired(20'000)) {
            QCoreApplication::processEvents();
            QThread::usleep(500);
        }
        // Taken before the program is killed, so its shutdown doesn't count.
        state.SetIterationTime(static_cast<double>(time.nsecsElapsed()) / 1e9);
        program.kill();
        // The program must have ended before its home directory is removed and the server closes.
        program.waitForFinished();
        if (!isLoggedIn())
            return state.SkipWithError("the game did not log in");
    }
}
BENCHMARK(StartToBothLogins)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace
