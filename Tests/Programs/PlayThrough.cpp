#include "Engine/Random.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <algorithm>
#include <cstdio>
#include <QDir>
#include <QElapsedTimer>

/// Plays a whole match by touch where nobody can see it, and leaves pictures.

namespace {

QString folder;

void Save(Stage& stage, const QString& name)
{
    const auto path = folder + "/" + name + ".png";
    stage.SavePicture(path);
    std::printf("%s\n", qPrintable(path));
}

/// Once, the languages side by side.
void SaveInEveryLanguage(Stage& stage, const QString& name)
{
    static QStringList saved;
    if (saved.contains(name))
        return;
    saved.append(name);
    const auto path = folder + "/" + name + ".png";
    const auto frames = stage.FrameTimes.size();
    stage.InEveryLanguage(0.02f).save(path);
    stage.Pass(0.02f);
    stage.FrameTimes.resize(frames);
    std::printf("%s\n", qPrintable(path));
}

bool Fail(Stage& stage, const char* what)
{
    Save(stage, "stuck");
    std::fprintf(stderr, "It did not get past this: %s\n", what);
    return false;
}

bool ShowLanguages(Stage& stage)
{
    constexpr std::pair<const char*, const char*> languages[] = {{"العربية", "arabic"}, {"فارسی", "persian"}, {"English", "english"}};
    stage.Tap("Settings");
    stage.Pass(1);
    for (const auto& [button, name] : languages) {
        if (!stage.Tap(button))
            return false;
        stage.Pass(1);
        Save(stage, QString("settings-") + name);
    }
    stage.Tap("Close");
    stage.Pass(1);
    Save(stage, "menu");
    return true;
}

bool PlayMatch(Stage& stage)
{
    const auto fingers = stage.Fingers();
    constexpr float anHour = 3600;
    constexpr float betweenTouches = 0.2f;
    for (float played = 0; played < anHour && game.Count<Winner>() == 0; played += betweenTouches) {
        if (Players::TapAsLocal(fingers)) {
            stage.Pass(0.4f);
            if (!Cards::Chosen().empty() && Cards::OnTable().size() > 4)
                SaveInEveryLanguage(stage, game.All<CassinoBuild, AtTableCard>().size() > 2 ? "build" : "table");
        }
        if (stage.Find("Next round")) {
            stage.Pass(1);
            SaveInEveryLanguage(stage, "round");
            stage.Tap("Next round");
        }
        stage.Pass(betweenTouches);
    }
    return game.Count<Winner>() > 0;
}

void TellFrameTimes(std::vector<float> times)
{
    std::ranges::sort(times);
    std::printf(
        "The game took %.2f ms for the median frame of the match and %.2f ms for the worst.\n", times[times.size() / 2], times.back());
}

bool Play(Stage& stage)
{
    stage.Pass(1);
    Save(stage, "loading");
    if (!stage.PassLoading())
        return Fail(stage, "the loading scene");
    Save(stage, "introduction");
    stage.EndIntroduction();
    if (!ShowLanguages(stage))
        return Fail(stage, "the languages in the settings");
    if (!stage.Tap("Play"))
        return Fail(stage, "the button that starts a match");
    stage.Pass(3);
    Save(stage, "deal");
    stage.Tap("Chances");
    stage.Pass(1);
    SaveInEveryLanguage(stage, "chances");
    stage.Tap("Chances");
    stage.Tap("Leave");
    stage.Pass(1);
    Save(stage, "leaving");
    if (!stage.Tap("Play on"))
        return Fail(stage, "the question whether to leave");
    stage.Pass(1);
    stage.FrameTimes.clear();
    if (!PlayMatch(stage))
        return Fail(stage, "the match");
    TellFrameTimes(stage.FrameTimes);
    stage.Pass(3);
    SaveInEveryLanguage(stage, "result");
    if (!stage.PassUntil([&] { return stage.Find("Play") != nullptr; }, 20))
        return Fail(stage, "the way back to the menu");
    return true;
}

} // namespace

GameController::BuildType GameCalled(const QString& name)
{
    return name == "ridad"  ? GameController::BuildType::Ridad
        : name == "cassino" ? GameController::BuildType::Cassino
                            : GameController::BuildType::Charbarg;
}

/// playthrough GAME FOLDER [WIDTH HEIGHT]
int main(int argc, char** argv)
{
    QElapsedTimer sinceStart;
    sinceStart.start();
    Application::UseNoDisplay();
    Application application(argc, argv, GameCalled(argc > 1 ? argv[1] : ""));
    folder = argc > 2 ? argv[2] : "pictures";
    QDir().mkpath(folder);
    Random::Seed(1);
    const TestServer server;
    Stage stage(argc > 4 ? QSize(std::atoi(argv[3]), std::atoi(argv[4])) : QSize(1080, 1920));
    stage.Window.grabWindow();
    std::printf("The first picture stood after %lld ms.\n", sinceStart.elapsed());
    return Play(stage) ? 0 : 1;
}
