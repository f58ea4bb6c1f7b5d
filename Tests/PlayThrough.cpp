/*
 * Walks the application through its screens without a display and writes a PNG at each stop:
 * loading, offline loading, introduction, the menu in three languages and finally a table. Play
 * takes these steps in a fixed order, since each starts from the screen the last one left. A
 * missing button goes through Fail, which saves the picture "stuck" and makes main return 1. main
 * must set folder before calling Play, because Save builds its paths from it.
 */
#include "Tests/Stage.h"

#include "Features/StartGameFeature/Components.h"

#include <cstdio>
#include <QDir>

/// Plays the real scene by touch where nobody can see it, and leaves pictures.

namespace {

QString folder;

void Save(Stage& stage, const QString& name)
{
    const auto path = folder + "/" + name + ".png";
    stage.SavePicture(path);
    std::printf("%s\n", qPrintable(path));
}

bool Fail(Stage& stage, const char* what)
{
    Save(stage, "stuck");
    std::fprintf(stderr, "It did not get past this: %s\n", what);
    return false;
}

bool Play(Stage& stage)
{
    stage.Pass(1);
    Save(stage, "loading");
    if (!stage.PassUntil([&] { return stage.Find("Continue without internet"); }, 6000))
        return Fail(stage, "the button to go on without internet");
    Save(stage, "loading-offline");
    stage.Tap("Continue without internet");
    stage.Pass(6);
    Save(stage, "introduction");
    stage.EndIntroduction();
    // Arabic is tapped last, so the table picture further down is taken after that choice.
    for (const auto* language : {"فارسی", "English", "العربية"}) {
        if (!stage.Tap(QString(language)))
            return Fail(stage, "a language of the menu");
        stage.Pass(1);
        // Comparing with a QString compares the text; comparing the bare pointers would only
        // compare addresses.
        Save(stage,
            QString("menu-%1").arg(language == QString("English") ? "english"
                    : language == QString("فارسی")                ? "persian"
                                                                  : "arabic"));
    }
    core.Create<OnStartOfflineGameClicked>();
    if (auto* menu = stage.Find("menu"))
        menu->setVisible(false);
    stage.Pass(3);
    Save(stage, "table");
    return true;
}

} // namespace

GameController::BuildType GameCalled(const QString& name)
{
    // An unknown or empty name falls through to Charbarg.
    return name == "ridad"  ? GameController::BuildType::Ridad
        : name == "cassino" ? GameController::BuildType::Cassino
                            : GameController::BuildType::Charbarg;
}

/// playthrough GAME FOLDER
int main(int argc, char** argv)
{
    Application::UseNoDisplay();
    Application application(argc, argv, GameCalled(argc > 1 ? argv[1] : ""));
    folder = argc > 2 ? argv[2] : "pictures";
    QDir().mkpath(folder);
    Stage stage;
    return Play(stage) ? 0 : 1;
}
