#include "Tests/Harness/TestServer.h"

#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"

#include <benchmark/benchmark.h>

namespace {

struct FirstStart : OnlineWorld {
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

} // namespace
