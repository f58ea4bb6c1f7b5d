#pragma once

#include "Features/Common/GameController/GameController.h"

#include <QGuiApplication>

/// Qt's application, with what every start of the game sets.
class Application : public QGuiApplication {
public:
    Application(int& argc, char** argv, GameController::BuildType game);
    ~Application() override;

    /// Reads the command line and the player's files, and opens the sound device. Without it nothing is kept.
    void SetUpForPlayer();

    /// Before the application is made: it draws off-screen.
    static void DrawOffScreen();
};
