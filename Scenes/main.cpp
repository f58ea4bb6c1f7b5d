#include "Scenes/Application.h"

int main(int argc, char** argv)
{
    // Everything runs on one thread.
    qputenv("QSG_RENDER_LOOP", "basic");
    Application application(argc, argv, GameController::BuildType::GAME);
    GameWindow window;
    window.Run();
    return Application::exec();
}
