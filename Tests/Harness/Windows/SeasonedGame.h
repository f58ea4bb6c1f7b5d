#pragma once

#include "Tests/Harness/Tour.h"

struct WindowPath;

/// The game of somebody who has played for a year: logged in and at the menu, with medals, friends, a group and
/// places on the boards, during a festival.
class SeasonedGame {
public:
    SeasonedGame(QSize size, const QString& pictureFolder);

    /// Goes the path's way from the menu. Says where that failed; empty if the window is up.
    QString OpenWindow(const WindowPath& path);
    /// The same for its way out.
    QString CloseWindow(const WindowPath& path);
    /// Taps through every tab of a window that is up, and through those within. Each look is named after the window and its tabs.
    void ForEachTab(const QString& window, const std::function<void(const QString& look)>& act);
    /// By taps, from wherever it is. Says whether nothing is over the menu any more.
    bool ReturnToMenu();

    /// Up to the player's first turn against another client.
    void StartOnlineMatch();
    void MakeMove();

    /// Waits until it is there to touch. Says whether it came.
    bool Tap(const QString& name);
    /// One of the friends, whose client is connected.
    Peer& Friend() { return *_friend; }

    /// The pages, windows and questions of the scene.
    static QList<MyCustomPanel*> AllWindows();
    static MyCustomPanel* WindowCalled(const QString& name);
    static inline const QString GroupName = "شیرهای تهران";

private:
    struct FilledServer : TestServer {
        FilledServer();
    };
    struct FilledDevice : FreshDevice {
        FilledDevice();
    };

    FilledDevice _device;

public:
    FilledServer Server;
    Stage Scene;
    Tour Guide;

private:
    Peer* _friend = nullptr;
};
