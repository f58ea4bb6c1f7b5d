#include "Engine/Clock.h"
#include "Engine/ItemTree.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QFile>
#include <QImage>

/// These benchmarks use the real scene. Qt caches images and fonts for the whole process, so run each of them in a separate `bench`
/// process. Frame times are CPU times of the main thread, which hardly depend on the load of the machine.

namespace {

/// The scene of a new player who is logged in and at the menu, with no window open.
struct MenuScene {
    explicit MenuScene(QSize size = {1080, 1920}) : Scene(size)
    {
        HasReachedMenu = Scene.GoToMenu() && OnlinePlayer::LogInWithCoins([this] { Scene.RunFor(0.01f); });
        do
            Scene.RunFor(3);
        while (Scene.Tap("Close"));
        HasReachedMenu = HasReachedMenu && Windows::IsMenuFree();
        Scene.FrameTimes.clear();
    }

    FreshDevice Device;
    TestServer Server;
    Stage Scene;
    bool HasReachedMenu = false;
};

void ReportFrames(benchmark::State& state, std::vector<float> times)
{
    std::ranges::sort(times);
    state.counters["frames"] = static_cast<double>(times.size());
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["worst_ms"] = times.back();
    state.counters["over_4ms"] = static_cast<double>(times.end() - std::ranges::upper_bound(times, 4.f));
}

/// Returns a value of the process's status, such as "VmRSS", in megabytes.
double Megabytes(const QByteArray& name)
{
    QFile status("/proc/self/status");
    status.open(QFile::ReadOnly);
    const auto text = status.readAll();
    return std::atof(text.constData() + text.indexOf(name) + name.size() + 1) * 1024 / 1e6;
}

void Once(benchmark::internal::Benchmark* benchmark)
{
    benchmark->Iterations(1)->Unit(benchmark::kSecond);
}

void MenuFrames(benchmark::State& state)
{
    MenuScene menu;
    if (!menu.HasReachedMenu)
        return state.SkipWithError("The menu did not come");
    for (auto _ : state)
        menu.Scene.RunFor(60);
    const auto& times = menu.Scene.FrameTimes;
    state.counters["mean_ms"] = std::reduce(times.begin(), times.end()) / static_cast<double>(times.size());
    ReportFrames(state, times);
}
BENCHMARK(MenuFrames)->Apply(Once);

/// Measures the CPU usage of the idle menu while the window runs by itself in real time. This includes all threads and the local server,
/// which is in this process.
void MenuLeftAlone(benchmark::State& state)
{
    MenuScene menu({540, 960});
    if (!menu.HasReachedMenu)
        return state.SkipWithError("The menu did not come");
    const auto wait = [](int milliseconds) {
        QEventLoop loop;
        QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
        loop.exec();
    };
    // Wait until a new player's uploads are finished, and the notice about them has disappeared.
    menu.Scene.RunFor(30);
    menu.Scene.Window.Run();
    wait(1000);
    int pictures = 0;
    const QObject counter;
    QObject::connect(&menu.Scene.Window, &QQuickWindow::frameSwapped, &counter, [&] { ++pictures; });
    constexpr int seconds = 10;
    const auto before = std::clock();
    for (auto _ : state)
        wait(seconds * 1000);
    state.counters["percent_of_a_core"] = 100. * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / seconds;
    state.counters["pictures"] = pictures;
    state.SetLabel(QGuiApplication::platformName().toStdString());
}
BENCHMARK(MenuLeftAlone)->Apply(Once);

/// Measures the frames of a match, including the return to the menu. `tap` must tap for the player.
void PlayMatch(benchmark::State& state, Stage& scene, const std::function<void()>& tap)
{
    for (auto _ : state) {
        for (const auto end = Clock::Now() + 3600; game.Count<Winner>() == 0 && Clock::Now() < end; scene.RunFor(0.3f))
            tap();
        if (game.Count<Winner>() == 0 || !scene.RunUntil(OnlinePlayer::IsIdleAtMenu, 60))
            return state.SkipWithError("The match did not end");
    }
    ReportFrames(state, scene.FrameTimes);
}

void OfflineMatchFrames(benchmark::State& state)
{
    MenuScene menu({540, 960});
    Random::Seed(1);
    if (!menu.HasReachedMenu || !menu.Scene.Tap("Play"))
        return state.SkipWithError("The match did not begin");
    int waits = 0;
    PlayMatch(state, menu.Scene, [&] {
        if (!Players::TapRandomly(menu.Scene.Fingers()) && ++waits % 10 == 0)
            menu.Scene.Tap("Next round");
    });
}
BENCHMARK(OfflineMatchFrames)->Apply(Once);

/// Players who disturb another player with messages and requests, in the chat room and privately. They try to send more than the room
/// server accepts.
class NoisyStrangers {
public:
    NoisyStrangers(int strangers, quint16 port)
    {
        for (int number = 0; number < strangers; ++number) {
            _strangers.push_back(std::make_unique<Peer>("stranger " + QString::number(number), port));
            _strangers.back()->KeepsMessages = false;
        }
    }

    void WriteTo(const QString& victim)
    {
        const auto row = [](const QString& kind, const QString& text) {
            return kind + "%X\u06511003\u06510\u0651Gold%Nima%4,2,3,0,1,0,0,2,0,5%9:5:30%" + text;
        };
        const auto text = QString("سلام \u0301\u0301 Ali 🔥 www.example.org ").repeated(9).left(290);
        const QStringList rows{row("R", text), row("ST", "3"), row("CL", text), row("B", text), "F%SendThisToGlobal%" + text,
            "F%SendThisToChat%" + text, "F%ServerMute" + victim + "%3", "F%LicenseCheck" + victim + "%True%X",
            row("CRG", RoomMessage::GiftNotice("Nima", "Ali", 3))};
        for (const auto& stranger : _strangers) {
            const QStringList whispers{text, "sticker┼3", ChatCommands::GiftRequestSent,
                ChatCommands::GameInvitation(FriendMatchMode::Quick, TypeOfGame::Charbarg)};
            auto said = rows[++_said % rows.size()];
            stranger->Say(said.replace("9:5:30", QTime(0, 0).addSecs(_said).toString("h:m:s")));
            stranger->Whisper(victim, whispers[_said % whispers.size()] + '|' + stranger->Id);
        }
    }

private:
    std::vector<std::unique_ptr<Peer>> _strangers;
    int _said = 0;
};

/// Measures the frames of an online match, starting when the opponent joins. The argument is the number of strangers who disturb the
/// player.
void OnlineMatchFrames(benchmark::State& state)
{
    MenuScene menu({540, 960});
    for (const auto* button : {"Play online", "table-3", "Find an opponent"}) {
        if (!menu.HasReachedMenu || !menu.Scene.Tap(button))
            return state.SkipWithError("The search did not begin");
        menu.Scene.RunFor(4);
    }
    Peer rival("B2", menu.Server.Port(Local::Ports::Rooms));
    rival.Variant = "1RM";
    rival.ThinkingTime = 1;
    rival.Search();
    NoisyStrangers noise(static_cast<int>(state.range(0)), menu.Server.Port(Local::Ports::Rooms));
    menu.Scene.RunFor(0.1f);
    menu.Scene.FrameTimes.clear();
    if (!menu.Scene.RunUntil([&] { return rival.Room.contains("Turn"); }, 20))
        return state.SkipWithError("The peer was not met");
    const auto refuseAndShout = [&] {
        for (const auto* refusal : {"Not now", "No, thanks"})
            menu.Scene.Tap(refusal);
        noise.WriteTo(BackendService::LocalId());
    };
    PlayMatch(state, menu.Scene, [&] {
        OnlinePlayer::TapTowardsMove(menu.Scene.Fingers());
        refuseAndShout();
    });
    // Measure the memory at the menu, where the garbage of the match is collected.
    for (const auto* name : {"MB_after_ten_minutes", "MB_after_twenty"}) {
        for (const auto end = Clock::Now() + 600; Clock::Now() < end; menu.Scene.RunFor(0.3f))
            refuseAndShout();
        state.counters[name] = static_cast<double>(mallinfo2().uordblks) / 1e6;
    }
    state.SetLabel(rival.Room.value("TotalScore").toStdString());
}
BENCHMARK(OnlineMatchFrames)->Arg(0)->Arg(50)->Apply(Once);

/// Returns the CPU time for opening the window, including its first frames and the layout, but not the painting.
float MillisecondsToOpen(Stage& scene, MyCustomPanel* window)
{
    scene.Window.hide();
    const auto before = Stage::ThreadMilliseconds();
    window->OpenPanel();
    for (int frame = 0; frame < 3; ++frame) {
        scene.Window.Step(1 / 60.f);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);
        for (auto* item : ItemsInside<QQuickItem>(window))
            item->ensurePolished();
    }
    const auto time = Stage::ThreadMilliseconds() - before;
    scene.Window.show();
    return time;
}

/// Opens and paints each window once. The measured memory includes the local server, which runs in this process.
void FirstOpenings(benchmark::State& state)
{
    MenuScene menu;
    if (!menu.HasReachedMenu)
        return state.SkipWithError("The menu did not come");
    state.counters["MB_at_menu"] = Megabytes("VmRSS");
    std::vector<std::pair<float, QString>> openings;
    for (auto _ : state) {
        for (auto* window : Stage::ClosedWindows()) {
            openings.emplace_back(MillisecondsToOpen(menu.Scene, window), window->objectName());
            menu.Scene.RunFor(1);
            menu.Scene.Picture();
            window->ClosePanel();
            menu.Scene.RunFor(1);
        }
    }
    state.counters["MB"] = Megabytes("VmRSS");
    state.counters["windows"] = static_cast<double>(openings.size());
    std::ranges::sort(openings, std::greater());
    state.counters["worst_ms"] = openings.front().first;
    QStringList slowest;
    for (const auto& [time, name] : std::span(openings).first(8))
        slowest << name + ' ' + QString::number(std::round(time));
    state.SetLabel(slowest.join(", ").toStdString());
}
BENCHMARK(FirstOpenings)->Apply(Once);

} // namespace
