#include "Scenes/Application.h"
#include "Scenes/GameWindow.h"

#include <cstdio>

/// Starts like the application, and prints "drawn" for each frame on the screen. `bench` measures the time until the first one.
int main(int argc, char** argv)
{
    Application application(argc, argv, GameController::BuildType::Charbarg);
    application.SetUpForPlayer();
    GameWindow window;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [] { std::fputs("drawn\n", stderr); });
    window.Run();
    return Application::exec();
}
