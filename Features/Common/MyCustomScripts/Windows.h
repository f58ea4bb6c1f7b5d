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
    /// Opens the window as soon as possible, even during a match. It only waits for the introduction, for a search and for the player's
    /// own turn to end. A window on the `Exits` layer, which blocks the game, doesn't wait for a search.
    ///
    /// Any other window can interrupt a match only once, and then waits until the menu is free. Some of these windows show requests from
    /// the opponent, who could otherwise keep covering the table with them.
    ///
    /// `minSecondsClosed` is the minimum time since the window was last closed. Use it for requests that any player can send.
    Q_INVOKABLE static void OpenUrgently(const QString& name, double minSecondsClosed = 0);
    /// Closes the window, or cancels its pending opening.
    Q_INVOKABLE static void Close(const QString& name);
    /// Closes all open pages, and all open windows that close when the player taps outside them or whose `AfterMenu` isn't `StaysOpen`.
    static void CloseAll();

    /// Returns whether the player has finished the introduction. False until the menu has appeared, because the player's progress isn't
    /// loaded until then.
    static bool IsIntroductionOver();
    /// Returns whether a window may open by itself. The menu must be visible, with no window open and no search, ad or introduction in
    /// progress.
    static bool IsMenuFree();
};
