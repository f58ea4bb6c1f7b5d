/*
 * Starts the chosen game off screen and leads one player from the loading scene through the
 * introduction, login and settings to an offline match, and then through the shop, an online match
 * and the chats. `Stage` runs the scene and finds its controls, while `Tour` taps them, saves
 * pictures and ends the program if an expected step fails. Each part begins where the one before
 * it has left the application, so their order matters.
 */
#include "Engine/Random.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Scenes/Application.h"
#include "Tests/Harness/Tour.h"

#include <algorithm>
#include <cstdio>
#include <QElapsedTimer>

/// Plays through the main parts of the application by touch, and saves images of them.

namespace {

// English comes last, so it is the language that stays chosen when the settings close.
void ShowLanguages(Tour& tour)
{
    constexpr std::pair<const char*, const char*> languages[] = {{"العربية", "arabic"}, {"فارسی", "persian"}, {"English", "english"}};
    tour.Tap("Settings");
    for (const auto& [button, name] : languages) {
        tour.Tap(button);
        tour.SavePicture(QString("settings-") + name);
    }
    tour.Tap("Close");
}

// Returns whether the match has a winner, so a match that never ends gives false. The hour is only
// a rough limit: a pass with a touch runs for 0.6 s, or longer at the end of a round, but counts
// as 0.2 s.
bool PlayMatch(Stage& stage, Tour& tour)
{
    const auto fingers = stage.Fingers();
    constexpr float anHour = 3600;
    constexpr float betweenTouches = 0.2f;
    for (float played = 0; played < anHour && game.Count<Winner>() == 0; played += betweenTouches) {
        if (Players::TapRandomly(fingers)) {
            stage.RunFor(0.4f);
            if (!Cards::Chosen().empty() && Cards::OnTable().size() > 4)
                tour.SaveInEveryLanguage(game.All<CassinoBuild, AtTableCard>().size() > 2 ? "build" : "table");
        }
        if (stage.Find("Build"))
            tour.SaveInEveryLanguage("buttons");
        if (core.Is<OnScoringSectionState>() && stage.Find("Next round")) {
            stage.RunFor(1);
            tour.SaveInEveryLanguage("round");
            stage.Tap("Next round");
        }
        stage.RunFor(betweenTouches);
    }
    return game.Count<Winner>() > 0;
}

// Takes a copy, because sorting would destroy the order of the stage's list. The list must not be
// empty. For an even number of frames, the median is the upper of the middle two: the third of
// four.
void PrintFrameTimes(std::vector<float> times)
{
    std::ranges::sort(times);
    std::printf(
        "The game took %.2f ms for the median frame of the match and %.2f ms for the worst.\n", times[times.size() / 2], times.back());
}

void GoToMenu(Stage& stage, Tour& tour)
{
    stage.RunFor(1);
    tour.SavePicture("loading");
    tour.ExpectOrExit(stage.FinishLoading(), "the loading scene");
    tour.SavePicture("introduction");
    stage.FinishIntroduction();
    tour.LogIn();
    tour.ExpectOrExit(tour.CloseMenuWindows() <= 1, "a first start without a pile of windows");
    ShowLanguages(tour);
    tour.SavePicture("menu");
}

void PlayOffline(Stage& stage, Tour& tour)
{
    tour.Tap("Play", 3);
    tour.SavePicture("deal");
    tour.Tap("Chances");
    tour.SaveInEveryLanguage("chances");
    tour.Tap("Chances", 0);
    tour.Tap("Leave");
    tour.SavePicture("leaving");
    tour.Tap("Play on");
    // Cleared after the visits to the chances and the leave dialog, so that their frames don't
    // count towards the match.
    stage.FrameTimes.clear();
    tour.ExpectOrExit(PlayMatch(stage, tour), "the match");
    PrintFrameTimes(stage.FrameTimes);
    stage.RunFor(3);
    tour.SaveInEveryLanguage("result");
    tour.ExpectOrExit(stage.RunUntil([&] { return stage.Find("Play") != nullptr; }, 20), "the way back to the menu");
    tour.CloseMenuWindows();
}

// Any name other than the two listed starts Charbarg.
GameController::BuildType GameCalled(const QString& name)
{
    return name == "ridad"  ? GameController::BuildType::Ridad
        : name == "cassino" ? GameController::BuildType::Cassino
                            : GameController::BuildType::Charbarg;
}

} // namespace

/// Usage: playthrough [GAME [FOLDER [WIDTH HEIGHT]]]
int main(int argc, char** argv)
{
    QElapsedTimer sinceStart;
    sinceStart.start();
    Application::DrawOffScreen();
    Application application(argc, argv, GameCalled(argc > 1 ? argv[1] : ""));
    Random::Seed(1);
    TestServer server;
    Stage stage(argc > 4 ? QSize(std::atoi(argv[3]), std::atoi(argv[4])) : QSize(1080, 1920));
    // Grabbing the window forces a frame to be drawn before the time is read. The timer has run
    // since before the application was created, so the figure includes its start.
    stage.Window.grabWindow();
    std::printf("The first picture stood after %lld ms.\n", sinceStart.elapsed());

    Tour tour(server, stage, argc > 2 ? argv[2] : "pictures");
    GoToMenu(stage, tour);
    stage.FrameLength = 1 / 20.f;
    PlayOffline(stage, tour);
    tour.VisitShop();
    tour.PlayOnline();
    tour.VisitChatRoom();
    tour.VisitFriends();
    std::printf("The whole way took %lld s.\n", sinceStart.elapsed() / 1000);
}
