/*
 * Drives a whole online match through the real scene, against a test server and a scripted rival
 * in the same process. The steps form one chain: login, table choice, search, two rounds, the
 * rival's disappearance and the return to the menu. Each `expect` ends the program at the first
 * step that fails, so later steps can rely on the earlier ones. Frame times gather in the stage
 * from the found match onwards and are summed up at the end.
 */
#include "Engine/Clock.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

#include <cstdio>
#include <QDir>
#include <QImage>

/// onlinethrough [FOLDER]: plays an online match by touch on the real scene, and says what its frames cost. With a folder
/// it leaves pictures of every step in place of the figures.
int main(int argc, char** argv)
{
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QString folder = argc > 1 ? argv[1] : "";
    TestServer server;
    Stage stage({540, 960});
    const auto expect = [](bool isTrue, const char* what) {
        if (!isTrue)
            qFatal("Failed: %s", what);
    };
    const auto save = [&](const QString& name) {
        if (!folder.isEmpty() && QDir().mkpath(folder))
            stage.InEveryLanguage(0.05f).save(folder + "/" + name + ".png");
    };
    const auto wait = [&](float seconds, const QString& picture) {
        stage.Pass(seconds);
        save(picture);
    };
    // Taps once, then passes 0.3 s, until the condition holds or the clock has advanced by 200.
    // The condition is tested before the first tap, so nothing is touched if it holds already, and
    // once more at the end, so a timeout returns false.
    const auto playUntil = [&](const std::function<bool()>& isTrue) {
        for (const auto end = Clock::Now() + 200; !isTrue() && Clock::Now() < end; stage.Pass(0.3f))
            OnlinePlayer::Tap(stage.Fingers());
        return isTrue();
    };

    stage.GoToMenu();
    expect(OnlinePlayer::ComeOnline([&] { stage.Pass(0.01f); }), "login");
    while (stage.Tap("Close"))
        stage.Pass(1);
    wait(1, "1-menu");
    expect(stage.Tap("Play online"), "the way to the tables");
    stage.Pass(1);
    expect(stage.Tap("table-3"), "a standard table");
    wait(1, "2-tables");
    expect(stage.Tap("Find an opponent"), "the search");
    wait(4, "3-search");

    Peer rival("B2", server.Port(Local::Ports::Rooms));
    rival.Variant = "1RM";
    rival.ThinkingTime = 1;
    rival.Search();
    wait(1.3f, "4-found");
    // Drops the frames of the menu, login and search, so that the figures describe the match
    // alone.
    stage.FrameTimes.clear();
    expect(stage.PassUntil(Seats::IsLocalInTurn, 20), "the own turn");
    wait(2, "5-my-turn");
    expect(stage.PassUntil([&] { return stage.Find("turn-clock") != nullptr; }, 1), "the clock");
    wait(14, "6-hurry");
    expect(playUntil([] { return !Seats::IsLocalInTurn(); }), "a move");
    wait(0.4f, "7-their-turn");
    expect(playUntil([] { return game.Is<NextMatchCountdown>(); }), "the end of a round");
    wait(3, "8-round");
    expect(playUntil([] { return Seats::IsLocalInTurn(); }), "the next round");
    rival.Vanish();
    wait(2.5f, "9-left");
    expect(OnlinePlayer::Winners() == QString::number(Seats::Local()), "the win");
    expect(stage.PassUntil(OnlinePlayer::IsFree, 30), "the way back");

    // The percentiles index the sorted list, which must not be empty. With 2,000 frames, the 99.9
    // % figure is entry 1,998, the second slowest. `upper_bound` leaves out frames of exactly 4
    // ms.
    auto& times = stage.FrameTimes;
    std::ranges::sort(times);
    if (folder.isEmpty())
        std::printf("%zu frames: median %.3f ms, 99.9 %% %.2f ms, worst %.2f ms, %td above 4 ms\n", times.size(), times[times.size() / 2],
            times[times.size() * 999 / 1000], times.back(), times.end() - std::ranges::upper_bound(times, 4.f));
}
