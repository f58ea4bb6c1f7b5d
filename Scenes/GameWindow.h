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

/// The window of the game. It opens the loading scene, and draws when a frame has changed something.
class GameWindow : public QQuickWindow {
    Q_OBJECT

public:
    /// As large as suits the screen.
    GameWindow();
    explicit GameWindow(QSize size);
    ~GameWindow() override;

    /// Shows the window and steps frames by itself.
    void Run();
    /// One frame by hand.
    void Step(float seconds);

    QQmlEngine& Engine() { return _engine; }

protected:
    void keyPressEvent(QKeyEvent* event) override;

    // Touch.cpp

    bool event(QEvent* event) override;
    bool eventFilter(QObject* target, QEvent* event) override;

private:
    static bool TakeDoubleTap(QObject* target, QEvent& event);
    static bool PressEnter(QObject* field, const QInputMethodEvent& written);
    void EndLostDrag();
    void DropStrayTap(QPointerEvent& event);
    static void WriteWhereTapped(const QPointerEvent& event);
    void NoteDraggedList(const QPointerEvent& event);
    static void LeaveToStoppedList(QPointerEvent& event);

    // Pauses.cpp

    void PauseWhileAway();
    void Pause(bool isPaused);

    QQmlIncubationController _incubation;
    QQmlEngine _engine;
    Garbage _garbage{_engine};
    AnimationClock _animations;
    std::optional<FramePacer> _pacer;
    struct {
        double Time = 0;
        QPointF Place;
        QPointer<QObject> Met;
    } _lastTap;
    QPointer<QObject> _draggedList;
    Routine _fonts;
    bool _hasBegun = false;
    bool _isPaused = false;
};
