#pragma once

#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"
#include "Tests/Harness/TestServer.h"

/// The server's moods during a walk: calm spells, and between them up to two minutes in which something is wrong.
class ServerFaults {
public:
    ServerFaults(TestServer& server, Dice& dice, Journal& journal) : _server(server), _dice(dice), _journal(journal) { }

    /// Before each step of the player.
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
