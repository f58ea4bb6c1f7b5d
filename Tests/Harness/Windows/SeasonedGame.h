#pragma once

#include "Tests/Harness/Tour.h"

struct WindowPath;

/// The application of an experienced player. They are logged in and at the menu, and have medals, friends, a group and leaderboard ranks. A
/// festival is running.
class SeasonedGame {
public:
    SeasonedGame(QSize size, const QString& pictureFolder);

    /// Opens a window from the menu by following its path. Returns an error message if that fails, or an empty string.
    QString OpenWindow(const WindowPath& path);
    /// Closes the window with the exit of its path. Returns an error message if that fails, or an empty string.
    QString CloseWindow(const WindowPath& path);
    /// Taps through all tabs of an open window, including tabs inside tabs. Calls `act` for each innermost tab, with the window's name and
    /// the tab numbers, such as "friends-2-1". If there are no tabs, calls it once with the window's name.
    void ForEachTab(const QString& window, const std::function<void(const QString& look)>& act);
    /// Taps until the menu is open, with no window in front of it. Returns false if that fails.
    bool ReturnToMenu();

    /// Starts an online match against a `Peer`, up to the player's first turn.
    void StartOnlineMatch();
    void MakeMove();

    /// Waits until the item appears and taps it. Returns false if it doesn't appear.
    bool Tap(const QString& name);
    /// Returns a friend whose client is connected.
    Peer& Friend() { return *_friend; }

    /// Returns all panels of the scene except those with `Layers::Own`.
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
