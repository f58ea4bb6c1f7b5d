#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Simulation/OptionalEvents.h"
#include "Tests/Harness/TestServer.h"

#include <QStringList>

/// Controls both back ends in a simulation: causes faults, and reads and changes the player's stored data.
class BackEnds {
public:
    enum Name { PlayFab, Nakama };
    enum class Health { Well, Down, Mixed };

    BackEnds(TestServer& server, OptionalEvents& fate, Dice& dice, QStringList& steps) :
        _server(server), _optionalEvents(fate), _dice(dice), _steps(steps)
    {
    }

    /// Returns the back end that the application should use while both work. The title data determine it, unless the preferences selected
    /// Nakama when the application started.
    Name Preferred() const { return _isNakamaChosen ? Nakama : _preferred; }
    void ChooseNakama(bool isChosen) { _isNakamaChosen = isChosen; }
    void ChangePriority();

    void Recover();
    void TakeDown();
    void TakeDown(Name which);
    /// Causes a random fault, such as an outage of both back ends or a delay of some requests. `OptionalEvents` can skip it.
    void CauseTrouble();
    /// Call this whenever the application starts.
    void BeginRun();
    /// Returns whether the back ends have been in these states the whole time since the application started.
    bool HaveBeen(Health playFab, Health nakama) const
    {
        return _healthDuringRun[PlayFab] == playFab && _healthDuringRun[Nakama] == nakama;
    }

    /// Returns whether a delayed write may still reach a back end after the application has stopped waiting for it.
    bool HasLateWrites() const { return _hasLateWrites; }
    void DeliverLateWrites();

    Belongings StoredBy(Name which) const;
    /// Returns the belongings that `BelongingsOnDevice` doesn't include, such as redeemed gift codes.
    Belongings OnlyOnBackEnds() const;
    static bool IsOnlyOnBackEnds(const QString& thing);

    // Changes by an administrator

    /// Stores a command in the player's data. The device runs it when it reads the data.
    void SendCommand(const QString& order, const QString& value);
    /// Sets the balances on both back ends, and makes each device replace its statistics with the stored ones. Returns the expected values
    /// of the belongings that are stored as statistics.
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
