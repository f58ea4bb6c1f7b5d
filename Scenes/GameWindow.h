#pragma once

#include "Engine/AnimationClock.h"
#include "Engine/FramePacer.h"
#include "Engine/Garbage.h"
#include "Engine/Routine.h"

#include <optional>
#include <QPointer>
#include <QQmlEngine>
#include <QQmlIncubationController>
#include <QQuickWindow>

/// The application's window. It opens the loading scene, and is only redrawn when something in the scene has changed.
class GameWindow : public QQuickWindow {
    Q_OBJECT

public:
    /// Chooses a size that fits the screen.
    GameWindow();
    explicit GameWindow(QSize size);
    ~GameWindow() override;

    /// Shows the window and starts the frame loop.
    void Run();
    /// Runs a single frame.
    void Step(float seconds);

    QQmlEngine& Engine() { return _engine; }

protected:
    void keyPressEvent(QKeyEvent* event) override;

    // Event handling for touch, mouse and on-screen keyboard input. Defined in `Touch.cpp`.

    bool event(QEvent* event) override;
    bool eventFilter(QObject* target, QEvent* event) override;

private:
    void SetUpQml();
    void ShowLoadingScene();

    static bool AcceptDoubleTap(QObject* target, QEvent& event);
    static bool PressEnterForLineBreak(QObject* field, const QInputMethodEvent& written);
    void EndAbandonedDrag();
    void DropStraySecondTap(QPointerEvent& event);
    static void FocusTappedField(const QPointerEvent& event);
    void RememberDraggedList(const QPointerEvent& event);
    static void PassTouchToStoppedList(QPointerEvent& event);

    // Pauses the application, for example while its window is minimised. Defined in `Pauses.cpp`.

    void PauseWhileAway();
    void SetPaused(bool isPaused);
    void HandleSleep(float seconds);

    QQmlIncubationController _incubation;
    QQmlEngine _engine;
    Garbage _garbage{_engine};
    AnimationClock _animations;
    std::optional<FramePacer> _pacer;
    struct {
        double Time = 0;
        QPointF Place;
        QPointer<QObject> Target;
    } _lastTap;
    QPointer<QObject> _draggedList;
    Routine _fontPreparation;
    bool _hasGameStarted = false;
    bool _isPaused = false;
};
