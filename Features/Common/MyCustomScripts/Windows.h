#pragma once

#include "Features/Common/MyCustomScripts/PanelsManager.h"

/// Opens and closes windows of other features by their `objectName`: `Windows.Open("shop")`.
class Windows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Opens the window, unless it is already open.
    Q_INVOKABLE static void Open(const QString& name);
    /// Opens the window as soon as the menu is free, so that several waiting windows open one after the other. Does nothing if the window
    /// is already open.
    static void OpenWhenMenuIsFree(const QString& name);
    /// Opens the window as soon as possible, even during a match. It waits until the introduction and the player's own turn are over.
    ///
    /// Windows that aren't on the `Exits` layer also wait for the end of a search, and each can interrupt a match only once. The next
    /// time, the window waits until the menu is free. Otherwise, an opponent could keep covering the table with windows that show their
    /// requests.
    ///
    /// `minSecondsClosed` is the minimum time since the window was last closed. Use it for requests that any player can send.
    Q_INVOKABLE static void OpenUrgently(const QString& name, double minSecondsClosed = 0);
    /// Closes the window, or cancels its pending opening.
    Q_INVOKABLE static void Close(const QString& name);
    /// Closes all open pages and most open windows. A window stays open if a tap outside it can't close it and its `AfterMenu` is
    /// `StaysOpen`.
    static void CloseAll();

    /// Returns whether the player has finished the introduction. False until the menu has appeared, because the player's progress isn't
    /// loaded until then.
    static bool IsIntroductionOver();
    /// Returns whether a window may open by itself. The menu must be visible, with no window open and no search, ad or introduction in
    /// progress.
    static bool IsMenuFree();
};
