#pragma once

#include "Tests/Harness/FullDisk.h"
#include "Tests/Harness/Simulation/BackEnds.h"
#include "Tests/Harness/Simulation/ExpectedBelongings.h"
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
    const OptionalEvents& Events() const { return _optionalEvents; }

private:
    enum class AdministratorChange { SetBalances, DeletePreferences, GiveGifts, GiveBoxes, EndWeek };

    void TestBody() override { }

    void Start();
    void RecordBackEndContact();
    void Wait(float seconds);
    /// The game is installed anew.
    void Reinstall();
    void Uninstall();
    void ReinstallTwice();
    void BackUp();
    void BackUpOffline();
    bool MayHaveUnsentChanges() const;
    void PlayOn();
    /// The device gets back the preferences of a while ago.
    void RestoreBackup();
    void FillDisk();
    void FreeDisk();
    void WaitForPreferences();
    void LoseSession();
    void AcceptUnsent(const ExpectedBelongings& unsent);
    void LoseDeviceState();
    void PlayBeforeSync();
    void SometimesEarnBeforeSync();
    void SwitchFirstBackEnd();
    void SleepForHours();
    void ChangePriority();
    void RestartSeveralTimes();
    void AwaitAdministratorChange();
    Belongings ApplyAdministratorChange(AdministratorChange change);

    void PerformAction();
    bool FollowToItsEnd(const PlayerAction& action, const Belongings& before, int lastFrame);
    bool CanObserve(const PlayerAction& action, const Belongings& before) const;
    bool IsPredictable(const PlayerAction& action, const Belongings& before) const;
    bool MayReceiveNews() const;
    QStringList PredictableThings(const PlayerAction& action, const Belongings& before) const;
    void RecordOutcome(const PlayerAction& action, const Belongings& before);
    static Belongings ChangesBy(const PlayerAction& action, const QStringList& concerned, const Belongings& before, const Belongings& now);
    void ExpectChanges(const Belongings& changes, const Belongings& before);

    void CheckDevice();
    void SyncAndCheck();
    void CheckInterruptedAction();
    bool ShowsWrongPass() const;
    Belongings VisibleBelongings() const;
    Belongings StoredBy(BackEnds::Name which) const;
    QList<Belongings> StoredByBoth() const { return {StoredBy(BackEnds::PlayFab), StoredBy(BackEnds::Nakama)}; }
    QStringList DifferencesAt(BackEnds::Name which) const;
    QStringList FindDifferences() const;
    QString FileOf(const char* name) const { return _folder.filePath(name); }

    const int _seed;
    OptionalEvents _optionalEvents;
    Dice _dice;
    const QTemporaryDir _folder;
    QStringList _steps, _faults;

    BackEnds _backEnds;
    ExpectedBelongings _expected;
    /// What every new player has.
    Belongings _newPlayersThings;
    /// The game was killed in the middle of this, when he had that.
    std::optional<std::pair<PlayerAction, Belongings>> _interrupted;

    /// The device has heard from both back ends since the game was installed.
    bool _hasHeardFromBoth = false;
    /// From one of them, at the latest when the last run of the game ended.
    bool _hasHeardFromOne = false;
    /// A new installation has done something, and maybe nobody else knows.
    bool _hasEarnedBeforeSync = false;
    float _secondsRunning = 0;
    /// How many days the device's clock is ahead.
    int _daysAhead = 0;
    int _gifts = 0;
    /// What the device had when the backup was made, and what either back end had of it.
    Belongings _visibleAtBackup;
    QList<Belongings> _storedAtBackup;
    /// What they had of that with which the device began, when it last forgot what it had heard.
    QList<Belongings> _storedAtReset;
    bool _hasBackupUnsentChanges = false;
    /// Only the backup has what was unsent then, as the installation it is from is gone.
    bool _isBackupOnlyCopy = false;
    std::optional<FullDisk> _fullDisk;
    /// What was his when it became full.
    ExpectedBelongings _expectedAtFullDisk;
    bool _hadUnsentAtFullDisk = false;
};
