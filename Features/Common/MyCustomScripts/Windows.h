#pragma once

#include "Features/Common/MyCustomScripts/PanelsManager.h"

/// Opens and closes the windows of other features, by their `objectName`: `Windows.Open("shop")`.
class Windows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Without a scene they do nothing.
    Q_INVOKABLE static void Open(const QString& name);
    /// For news: it opens when the menu is free, so one after the other. One that is up does not come again.
    static void OpenWhenMenuIsFree(const QString& name);
    /// For what cannot wait for the menu: it opens over anything but the introduction, the player's running clock and, unless it bars
    /// the game, a search.
    /// The second time in a match it waits, unless it bars the game, or somebody could hide the table by asking again and again.
    /// `minSecondsClosed` is for what any player can ask: so many seconds pass after the last time.
    Q_INVOKABLE static void OpenUrgently(const QString& name, double minSecondsClosed = 0);
    /// One that still waits to open stays closed.
    Q_INVOKABLE static void Close(const QString& name);
    /// Every page, every window that the player could tap away, and those that end with the menu.
    static void CloseAll();

    /// The player has finished the introduction. False until the menu has come, as nobody knows before.
    static bool IsIntroductionOver();
    /// The player is on the menu with nothing open, no search or ad, and the introduction behind him: a window may open by itself.
    static bool IsMenuFree();
};
