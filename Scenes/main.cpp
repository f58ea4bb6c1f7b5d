#include "Scenes/Application.h"
#include "Scenes/GameWindow.h"

#include <QDBusConnection>
#include <QDBusMessage>

namespace {

/// The desktop keeps the screen on until the game's connection ends with it.
void KeepScreenAwake()
{
    auto request = QDBusMessage::createMethodCall(
        "org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver", "org.freedesktop.ScreenSaver", "Inhibit");
    request << QCoreApplication::applicationName() << "A game is being played";
    QDBusConnection::sessionBus().send(request);
}

} // namespace

int main(int argc, char** argv)
{
    Application application(argc, argv, GameController::BuildType::GAME);
    application.SetUpForPlayer();
    GameWindow window;
    window.Run();
    KeepScreenAwake();
    return Application::exec();
}
