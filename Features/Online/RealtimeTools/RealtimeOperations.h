#pragma once

#include <QtQml/qqmlregistration.h>

/// Developer tools for the realtime connection. They work only in debug mode.
class RealtimeOperations : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    // Functions that change the server or the protocol. The change takes effect at the next connection.

    Q_INVOKABLE static void TransferToHomeServer();
    Q_INVOKABLE static void TestRansferToUDPMirror();
    Q_INVOKABLE static void TestRansferToTCPMirror();

    Q_INVOKABLE static void TestPauseServer();
    /// Gives the player all cards and ends the round. Works only with old servers, which let clients change the table.
    Q_INVOKABLE static void TestClearTable();
};
