#include "Scenes/Application.h"
#include "Scenes/GameWindow.h"

#include <cstdio>

/// Starts as the game does, and says when its first picture is on the screen. `bench` holds the clock.
int main(int argc, char** argv)
{
    Application application(argc, argv, GameController::BuildType::Charbarg);
    application.SetUpForPlayer();
    GameWindow window;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [] { std::fputs("drawn\n", stderr); });
    window.Run();
    return Application::exec();
}
