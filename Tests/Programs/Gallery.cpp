#include "Engine/Random.h"
#include "Scenes/Application.h"
#include "Tests/Harness/Windows/SeasonedGame.h"
#include "Tests/Harness/Windows/WindowPaths.h"

#include <cstdio>
#include <QRegularExpression>

/// Opens every window in the application of an experienced player, and saves images with all languages side by side.

/// Opens a window, saves images of it and its tabs, and closes it. Returns an error message if the window can't be opened or closed, or an
/// empty string.
static QString SaveLooks(SeasonedGame& app, const WindowPath& path)
{
    if (const auto failure = app.OpenWindow(path); !failure.isEmpty())
        return failure;
    app.Scene.RunFor(path.Exit == WindowPath::ByItself ? 0.5f : 2.4f);
    app.ForEachTab(path.Window, [&](const QString& look) { app.Guide.SaveInEveryLanguage(look); });
    return app.CloseWindow(path);
}

/// Usage: gallery FOLDER [WIDTH HEIGHT [PATTERN]]. Only saves images of windows whose names match the pattern, such as "^[a-f]". The
/// pattern can also match "menu", and "tour" for an online match, a purchase and the chats.
int main(int argc, char** argv)
{
    if (argc < 2 || *argv[1] == '-') {
        std::puts("gallery FOLDER [WIDTH HEIGHT [PATTERN]]");
        return 2;
    }
    Application::DrawOffScreen();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QRegularExpression wanted(argc > 4 ? argv[4] : "");
    Random::Seed(1);
    SeasonedGame app(argc > 3 ? QSize(std::atoi(argv[2]), std::atoi(argv[3])) : QSize(1080, 1920), argv[1]);
    if (wanted.match("menu").hasMatch())
        app.Guide.SaveInEveryLanguage("menu");
    if (wanted.match("tour").hasMatch()) {
        app.Guide.VisitShop();
        app.Guide.PlayOnline();
        app.Guide.VisitChatRoom();
        app.Guide.VisitFriends();
    }

    auto status = EXIT_SUCCESS;
    for (const auto& path : WindowPaths()) {
        if (!path.Window.contains(wanted))
            continue;
        if (const auto failure = SaveLooks(app, path); !failure.isEmpty()) {
            std::fprintf(stderr, "%s: %s\n", qPrintable(path.Window), qPrintable(failure));
            app.Guide.SavePicture("stuck-" + path.Window);
            status = EXIT_FAILURE;
        }
        app.Guide.ExpectOrExit(app.ReturnToMenu(), "the way back from " + path.Window);
    }
    return status;
}
