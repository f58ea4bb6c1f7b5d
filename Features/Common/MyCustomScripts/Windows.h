#pragma once

#include "Features/Common/MyCustomScripts/PanelsManager.h"

/// Opens and closes windows of other features by their `objectName`: `Windows.Open("shop")`. Without a scene, these calls do nothing.
class Windows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Opens the window, unless it is already open.
    Q_INVOKABLE static void Open(const QString& name);
    /// Opens the window as soon as `IsMenuFree` returns true. If several windows are waiting, they open one after the other. Does nothing
    /// if the window is already open.
    static void OpenWhenMenuIsFree(const QString& name);
    /// Opens the window as soon as possible, even during a match. The window waits until the introduction is over and the player's own
    /// turn clock isn't running.
    ///
    /// Windows that aren't on the `Exits` layer have two more restrictions:
    ///
    /// - They wait while the player is searching for an opponent.
    /// - Only the first request in a match can open the window during the match. Later requests wait until `IsMenuFree` returns true. This
    ///   prevents an opponent from covering the player's table again and again with gift requests.
    ///
    /// `minSecondsClosed` is the minimum time since the window was last closed. Use it for windows that other players can trigger.
    Q_INVOKABLE static void OpenUrgently(const QString& name, double minSecondsClosed = 0);
    /// Closes the window, and cancels requests to open it.
    Q_INVOKABLE static void Close(const QString& name);
    /// Closes all open pages, and all windows that close on a tap outside them. Other windows also close, unless their
    /// `MyCustomPanel::AfterMenu` is `StaysOpen`.
    static void CloseAll();

    /// Returns whether the player has finished the introduction. False until the menu has appeared, because the player's progress isn't
    /// loaded until then.
    static bool IsIntroductionOver();
    /// Returns whether a window may open by itself. The menu must be visible, without an open page or window. No search for an opponent,
    /// full-screen ad or introduction may be in progress.
    static bool IsMenuFree();
};
