#pragma once

#include "Features/Common/GameController/GameController.h"

#include <QGuiApplication>

/// The Qt application, with the settings that the game needs at every start.
class Application : public QGuiApplication {
public:
    Application(int& argc, char** argv, GameController::BuildType game);
    ~Application() override;

    /// Reads the command line and the player's files, and opens the sound device. Nothing is saved unless this is called.
    void SetUpForPlayer();

    /// Makes the application draw off-screen. Must be called before the application is created.
    static void DrawOffScreen();
};
