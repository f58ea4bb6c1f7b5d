#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Simulation/OptionalEvents.h"
#include "Tests/Harness/TestServer.h"

#include <QStringList>

/// Both back ends, as the player's devices find them: what they keep for him, and what goes wrong with them.
class BackEnds {
public:
    enum Name { PlayFab, Nakama };
    enum class Health { Well, Down, Mixed };

    BackEnds(TestServer& server, OptionalEvents& fate, Dice& dice, QStringList& steps) :
        _server(server), _optionalEvents(fate), _dice(dice), _steps(steps)
    {
    }

    /// The title says which one is the current one while both answer, unless Nakama was chosen for the start.
    Name Preferred() const { return _isNakamaChosen ? Nakama : _preferred; }
    void ChooseNakama(bool isChosen) { _isNakamaChosen = isChosen; }
    void ChangePriority();

    void Recover();
    void TakeDown();
    void TakeDown(Name which);
    /// With all calls of one or of both, or with some.
    void CauseTrouble();
    /// The game is started.
    void BeginRun();
    /// How they have been since then.
    bool HaveBeen(Health playFab, Health nakama) const
    {
        return _healthDuringRun[PlayFab] == playFab && _healthDuringRun[Nakama] == nakama;
    }

    /// Something is on its way to them that may have been given up.
    bool HasLateWrites() const { return _hasLateWrites; }
    void DeliverLateWrites();

    Belongings StoredBy(Name which) const;
    /// What only they know, such as the gift codes that were used.
    Belongings OnlyOnBackEnds() const;
    static bool IsOnlyOnBackEnds(const QString& thing);

    // By an administrator.

    /// The device is to carry it out.
    void SendCommand(const QString& order, const QString& value);
    /// Each device is to take all statistics from there. Gives them.
    Belongings ForceBalances(int coins, int gems);

private:
    void RefuseAllRequests(Name which);
    void SetHealth(Name which, Health health);

    TestServer& _server;
    OptionalEvents& _optionalEvents;
    Dice& _dice;
    QStringList& _steps;
    Name _preferred = PlayFab;
    bool _isNakamaChosen = false;
    Health _health[2] = {}, _healthDuringRun[2] = {};
    bool _hasLateWrites = false;
    int _forced = 0;
};
