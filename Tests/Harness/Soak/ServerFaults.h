#pragma once

#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"
#include "Tests/Harness/TestServer.h"

/// Disturbs the server during a `Walk`. Faults, such as failing requests or a lost connection, last for up to about two minutes. They
/// alternate with periods without faults.
class ServerFaults {
public:
    ServerFaults(TestServer& server, Dice& dice, Journal& journal) : _server(server), _dice(dice), _journal(journal) { }

    /// Starts or ends a period of faults when it is due. Call this before each step of the player.
    void ChangeIfDue();
    void SkipTime();

private:
    void EndFaults();
    void DisturbRequests();
    void DisturbConnection();

    TestServer& _server;
    Dice& _dice;
    Journal& _journal;
    bool _isWorking = false;
    double _nextChange = 0;
};
