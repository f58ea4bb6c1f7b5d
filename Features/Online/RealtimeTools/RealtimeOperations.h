#pragma once

#include <QtQml/qqmlregistration.h>

/// What the test panel can do to the realtime connection. Outside debug mode every one of them does nothing.
class RealtimeOperations : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    // These count from the next connection.

    Q_INVOKABLE static void TransferToHomeServer();
    Q_INVOKABLE static void TestRansferToUDPMirror();
    Q_INVOKABLE static void TestRansferToTCPMirror();

    /// Asks the server to take no more players.
    Q_INVOKABLE static void TestPauseServer();
    /// Wins every card and ends the round, at an old server that lets clients write its table.
    Q_INVOKABLE static void TestClearTable();
};
