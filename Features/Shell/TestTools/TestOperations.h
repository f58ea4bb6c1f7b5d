#pragma once

#include <QtQml/qqmlregistration.h>

/// Actions of buttons on the test panel. They only work in debug mode.
class TestOperations : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void TestIncreaseCredit();
    Q_INVOKABLE static void TestIncreaseGem();
    /// Shows a random gain of 1 to 9 points at the table.
    Q_INVOKABLE static void TestGamePoints();
    Q_INVOKABLE static void TestCreatePlayerDisconnected();
    Q_INVOKABLE static void OnTestLanguage();
    Q_INVOKABLE static void ConnectToChatRoom();
    /// Sends several messages to the public chat room, to move older ones out of sight.
    Q_INVOKABLE static void SpamChat();

    /// Resets most of the player's account on the back ends, such as avatars, achievements and statistics. Then closes the application.
    /// The next start behaves like a fresh installation.
    Q_INVOKABLE static void ResetPlayfabTest();
    Q_INVOKABLE static void DelPrefs();

    /// Pauses the application and resumes it at once. If `pause` is false, it is only resumed.
    Q_INVOKABLE static void SimulatePause(bool pause);
    /// Returns the hardware address of the first active network interface.
    Q_INVOKABLE static QString GetMacAdress();
};
