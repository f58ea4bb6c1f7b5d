#pragma once

#include "Tests/Harness/Simulation/BackEnds.h"
#include "Tests/Harness/Simulation/Claims.h"
#include "Tests/Harness/Simulation/Deeds.h"

#include <QTemporaryDir>

/// A player with two devices and one account, without a scene. He earns, buys, spends, opens and wears what there is,
/// while the back ends come and go, and the devices are killed, changed and wiped. All of it is drawn from the seed.
class Simulation : public OnlineWorld {
public:
    explicit Simulation(int seed);
    ~Simulation() override;

    /// Gives what went wrong, with the steps before it; nothing if all that is the player's has stayed his.
    QString Live(int steps = 12);

private:
    void TestBody() override { }

    void Start(int device);
    void Wait(float seconds);
    void Wipe();
    void ChangeStart();
    void LetTimePass();
    void ChangePriority();
    void Administrate();

    void Act();
    QStringList KnownThings(const Deed& deed, const Belongings& before) const;
    void NoteOutcome(const Deed& deed, const Belongings& before);

    void Look();
    void Settle();
    void JudgeCutOff();
    bool RunsOtherPass() const;
    Belongings Shown() const;
    QStringList FindGaps() const;

    const int _seed;
    Dice _dice;
    const QTemporaryDir _folder;
    QStringList _steps, _faults;

    BackEnds _backEnds;
    Claims _claims;
    /// What every new player has.
    Belongings _firstThings;
    /// The game was killed in the middle of this, when he had that.
    std::optional<std::pair<Deed, Belongings>> _cutOff;

    int _device = 0;
    float _secondsRunning = 0;
    /// The device's clock.
    int _daysAhead = 0;
    int _gifts = 0;
};
