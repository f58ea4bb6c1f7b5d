#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Simulation/Fate.h"
#include "Tests/Harness/TestServer.h"

#include <QStringList>

/// Both back ends, as the player's devices find them: what they keep for him, and what goes wrong with them.
class BackEnds {
public:
    enum Name { PlayFab, Nakama };
    enum class Health { Well, Down, Mixed };

    BackEnds(TestServer& server, Fate& fate, Dice& dice, QStringList& steps) : _server(server), _fate(fate), _dice(dice), _steps(steps) { }

    /// The title says which one is the current one while both answer, unless Nakama was chosen for the start.
    Name Preferred() const { return _isNakamaChosen ? Nakama : _preferred; }
    void ChooseNakama(bool isChosen) { _isNakamaChosen = isChosen; }
    void ChangePriority();

    void ClearUp();
    void GoDown();
    void GoDown(Name which);
    /// With all calls of one or of both, or with some.
    void Trouble();
    /// The game is started.
    void BeginRun();
    /// How they have been since then.
    bool Were(Health playFab, Health nakama) const { return _ofRun[PlayFab] == playFab && _ofRun[Nakama] == nakama; }

    /// Something is on its way to them that may have been given up.
    bool IsAnyLate() const { return _isAnyLate; }
    void LetAllArrive();

    Belongings KeptBy(Name which) const;
    /// What only they know, such as the gift codes that were used.
    Belongings OnlyThere() const;
    static bool IsOnlyThere(const QString& thing);

    // By an administrator.

    /// The device is to carry it out.
    void Order(const QString& order, const QString& value);
    /// Each device is to take all statistics from there. Gives them.
    Belongings Force(int coins, int gems);

private:
    void TakeDown(Name which);
    void Turn(Name which, Health health);

    TestServer& _server;
    Fate& _fate;
    Dice& _dice;
    QStringList& _steps;
    Name _preferred = PlayFab;
    bool _isNakamaChosen = false;
    Health _now[2] = {}, _ofRun[2] = {};
    bool _isAnyLate = false;
    int _forced = 0;
};
