#pragma once

#include <QtQml/qqmlregistration.h>

/// What the buttons of the test panel do. Outside debug mode every one of them does nothing.
class TestOperations : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void TestIncreaseCredit();
    Q_INVOKABLE static void TestIncreaseGem();
    /// Shows the notice of 1 to 9 points at the table.
    Q_INVOKABLE static void TestGamePoints();
    Q_INVOKABLE static void TestCreatePlayerDisconnected();
    Q_INVOKABLE static void OnTestLanguage();
    Q_INVOKABLE static void ConnectToChatRoom();
    /// Pushes what stands in the public room out of sight.
    Q_INVOKABLE static void SpamChat();

    /// Deletes the player's collections on the back ends and sets the statistics there to 0. Then the game ends, and the next start
    /// is that of a new installation.
    Q_INVOKABLE static void ResetPlayfabTest();
    /// Deletes every preference.
    Q_INVOKABLE static void DelPrefs();

    /// As when the player leaves the application, and comes back at once.
    Q_INVOKABLE static void SimulatePause(bool pause);
    /// The hardware address of the first network interface that is up.
    Q_INVOKABLE static QString GetMacAdress();
};
