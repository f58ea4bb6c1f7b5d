#pragma once

#include "Engine/AnimationClock.h"
#include "Features/GameController/GameController.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QQmlIncubationController>
#include <QQuickWindow>

/// Qt's application, with what every start of the game sets.
class Application : public QGuiApplication {
public:
    Application(int& argc, char** argv, GameController::BuildType game);
    ~Application() override;

    /// Before the application is made: it draws off-screen, and keeps nothing.
    static void UseNoDisplay();
};

/// The window of the game. It opens the loading scene and steps a frame whenever it is drawn.
class GameWindow : public QQuickWindow {
    Q_OBJECT

public:
    GameWindow();
    ~GameWindow() override;

    /// Draws frames by itself, at the pace of the screen.
    void Run();
    /// One frame by hand.
    void Step(float seconds);

protected:
    void keyPressEvent(QKeyEvent* event) override;

private:
    void RunFrame();

    QQmlIncubationController _incubation;
    QQmlEngine _engine;
    AnimationClock _animations;
    QElapsedTimer _sinceLastFrame;
    Ecs::Listener _tidying;
};
