#pragma once

#include "Tests/Harness/FullDisk.h"
#include "Tests/Harness/Simulation/BackEnds.h"
#include "Tests/Harness/Simulation/Claims.h"
#include "Tests/Harness/Simulation/PlayerActions.h"

#include <QTemporaryDir>

/// A player with one device and one account, without a scene. He earns, buys, spends, opens and wears what there is, while
/// the back ends come and go, the game is killed and reinstalled, the disk is full, and a backup brings old preferences
/// back. All of it is drawn from the seed.
class Simulation : public OnlineWorld {
public:
    explicit Simulation(int seed, const QStringList& spared = {});
    ~Simulation() override;

    /// Gives what went wrong, with the steps before it; nothing if all that is the player's has stayed his.
    QString Live(int steps = 12);
    const Fate& Course() const { return _fate; }

private:
    void TestBody() override { }

    void Start();
    void NoteHearing();
    void Wait(float seconds);
    /// The game is installed anew.
    void Reinstall();
    void RemoveGame();
    void ReinstallTwice();
    void BackUp();
    void BackUpOffline();
    bool IsAnyUnsent() const;
    void GoOn();
    /// The device gets back the preferences of a while ago.
    void RestoreBackup();
    void FillDisk();
    void MakeRoom();
    void WaitForPreferences();
    void ForgetSession();
    void AllowUnsent(const Claims& claims);
    void ForgetDevice();
    void BeginUnheard();
    void EarnAtOnce();
    void ChangeStart();
    void LetTimePass();
    void ChangePriority();
    void Disturb();
    void Administrate();

    void Act();
    bool MayHearNews() const;
    QStringList KnownThings(const PlayerAction& action, const Belongings& before) const;
    void NoteOutcome(const PlayerAction& action, const Belongings& before);

    void Look();
    void Settle();
    void JudgeCutOff();
    bool RunsOtherPass() const;
    Belongings Shown() const;
    Belongings KeptBy(BackEnds::Name which) const;
    QList<Belongings> KeptByBoth() const { return {KeptBy(BackEnds::PlayFab), KeptBy(BackEnds::Nakama)}; }
    QStringList GapsAt(BackEnds::Name which) const;
    QStringList FindGaps() const;
    QString FileOf(const char* name) const { return _folder.filePath(name); }

    const int _seed;
    Fate _fate;
    Dice _dice;
    const QTemporaryDir _folder;
    QStringList _steps, _faults;

    BackEnds _backEnds;
    Claims _claims;
    /// What every new player has.
    Belongings _firstThings;
    /// The game was killed in the middle of this, when he had that.
    std::optional<std::pair<PlayerAction, Belongings>> _cutOff;

    /// The device has heard from both back ends since the game was installed.
    bool _isInformed = false;
    /// From one of them, at the latest when the last run of the game ended.
    bool _hasHeard = false;
    /// A new installation has done something, and maybe nobody else knows.
    bool _hasEarnedUnheard = false;
    float _secondsRunning = 0;
    /// How many days the device's clock is ahead.
    int _daysAhead = 0;
    int _gifts = 0;
    /// What the device had when the backup was made, and what either back end had of it.
    Belongings _backedUp;
    QList<Belongings> _arrived;
    /// What they had of that with which the device began, when it last forgot what it had heard.
    QList<Belongings> _arrivedBefore;
    bool _isBackupUnsent = false;
    /// Only the backup has what was unsent then, as the installation it is from is gone.
    bool _isBackupAlone = false;
    std::optional<FullDisk> _fullDisk;
    /// What was his when it became full.
    Claims _written;
    bool _isWrittenUnsent = false;
};
