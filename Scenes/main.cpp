#include "Scenes/Application.h"
#include "Scenes/GameWindow.h"

#include <QDBusConnection>
#include <QDBusMessage>

namespace {

/// Asks the desktop to keep the screen on, or withdraws the request. A request lasts until its connection is closed or the application
/// ends.
void KeepScreenOn(bool isWanted)
{
    const QString connectionThatKeepsScreenOn = "screen";
    QDBusConnection::disconnectFromBus(connectionThatKeepsScreenOn);
    if (!isWanted)
        return;
    auto request = QDBusMessage::createMethodCall(
        "org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver", "org.freedesktop.ScreenSaver", "Inhibit");
    request << QCoreApplication::applicationName() << "A game is being played";
    QDBusConnection::connectToBus(QDBusConnection::SessionBus, connectionThatKeepsScreenOn).send(request);
}

} // namespace

int main(int argc, char** argv)
{
    Application application(argc, argv, GameController::BuildType::GAME);
    application.SetUpForPlayer();
    GameWindow window;
    window.Run();
    KeepScreenOn(true);
    QObject::connect(&window, &QWindow::windowStateChanged, [](Qt::WindowState state) { KeepScreenOn(state != Qt::WindowMinimized); });
    return Application::exec();
}
