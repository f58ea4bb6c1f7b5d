#include "Engine/Random.h"
#include "Scenes/Application.h"
#include "Tests/Harness/Doors/Doors.h"
#include "Tests/Harness/Doors/SeasonedGame.h"

#include <cstdio>
#include <QRegularExpression>

/// Goes through every door of a seasoned player's game and leaves pictures, the languages side by side.

/// Says what went wrong, if anything did.
static QString Show(SeasonedGame& it, const Door& door)
{
    if (const auto failure = it.Enter(door); !failure.isEmpty())
        return failure;
    it.Scene.Pass(door.Exit == Door::ByItself ? 0.5f : 2.4f);
    it.ForEachTab(door.Window, [&](const QString& look) { it.Guide.SaveInEveryLanguage(look); });
    return it.Leave(door);
}

/// gallery FOLDER [WIDTH HEIGHT [PATTERN]]: only the windows whose names match the pattern, such as "^[a-f]". The menu
/// goes by the name "menu", and the pictures of an online match, a purchase and the chats by "tour".
int main(int argc, char** argv)
{
    if (argc < 2 || *argv[1] == '-') {
        std::puts("gallery FOLDER [WIDTH HEIGHT [PATTERN]]");
        return 2;
    }
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QRegularExpression wanted(argc > 4 ? argv[4] : "");
    Random::Seed(1);
    SeasonedGame it(argc > 3 ? QSize(std::atoi(argv[2]), std::atoi(argv[3])) : QSize(1080, 1920), argv[1]);
    if (wanted.match("menu").hasMatch())
        it.Guide.SaveInEveryLanguage("menu");
    if (wanted.match("tour").hasMatch()) {
        it.Guide.Shop();
        it.Guide.PlayOnline();
        it.Guide.Chat();
        it.Guide.MakeFriends();
    }

    auto status = EXIT_SUCCESS;
    for (const auto& door : Doors()) {
        if (!door.Window.contains(wanted))
            continue;
        if (const auto failure = Show(it, door); !failure.isEmpty()) {
            std::fprintf(stderr, "%s: %s\n", qPrintable(door.Window), qPrintable(failure));
            it.Guide.Save("stuck-" + door.Window);
            status = EXIT_FAILURE;
        }
        it.Guide.Expect(it.ReturnToMenu(), "the way back from " + door.Window);
    }
    return status;
}
