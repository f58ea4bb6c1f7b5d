#pragma once

#include "Tests/Harness/FullDisk.h"
#include "Tests/Harness/Simulation/BackEnds.h"
#include "Tests/Harness/Simulation/ExpectedBelongings.h"
#include "Tests/Harness/Simulation/PlayerActions.h"

#include <QTemporaryDir>

/// Simulates a player with one device and one account, without a scene. The player earns, buys and uses things. Meanwhile, back ends fail
/// and recover, the application is killed and reinstalled, the disk fills up, and a backup restores old preferences. The seed determines
/// the random choices.
class Simulation : public OnlineWorld {
public:
    explicit Simulation(int seed, const QStringList& spared = {});
    ~Simulation() override;

    /// Runs the simulation and checks the player's belongings. Returns the failures and the steps before them, or an empty string if there
    /// are none.
    QString Live(int steps = 12);
    const OptionalEvents& Events() const { return _optionalEvents; }

private:
    enum class AdministratorChange { SetBalances, DeletePreferences, GiveGifts, GiveBoxes, EndWeek };

    void TestBody() override { }

    void Start();
    void RecordBackEndContact();
    void Wait(float seconds);
    void Reinstall();
    void Uninstall();
    void ReinstallTwice();
    void BackUp();
    void BackUpOffline();
    bool MayHaveUnsentChanges() const;
    void PlayOn();
    /// Replaces the preferences with those of the last backup.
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
    /// The belongings of every new player.
    Belongings _newPlayersThings;
    /// The action that was interrupted by a restart, and the belongings before that action.
    std::optional<std::pair<PlayerAction, Belongings>> _interrupted;

    /// True if the device has received data from both back ends since it last lost its own data. `SyncAndCheck` sets this.
    bool _hasHeardFromBoth = false;
    /// True if the device has received data from at least one back end since it last lost its own data. `RecordBackEndContact` updates
    /// this.
    bool _hasHeardFromOne = false;
    /// True if `SometimesEarnBeforeSync` has performed an action since the last `SyncAndCheck` or loss of the device's data. The back ends
    /// may not know the result yet.
    bool _hasEarnedBeforeSync = false;
    float _secondsRunning = 0;
    /// The number of days by which the device's clock is ahead.
    int _daysAhead = 0;
    int _gifts = 0;
    /// The result of `VisibleBelongings` when the backup was made.
    Belongings _visibleAtBackup;
    /// `_visibleAtBackup` without the changes that hadn't been sent yet. There can be two versions, because the back ends may have
    /// received different changes.
    QList<Belongings> _storedAtBackup;
    /// The value that `_storedAtBackup` gets if no back end has answered since the device last lost its own data.
    QList<Belongings> _storedAtReset;
    bool _hasBackupUnsentChanges = false;
    /// True if the backup may be the only copy of changes that were unsent when it was made, because the application has been reinstalled
    /// since.
    bool _isBackupOnlyCopy = false;
    std::optional<FullDisk> _fullDisk;
    /// The expected belongings when the disk became full.
    ExpectedBelongings _expectedAtFullDisk;
    bool _hadUnsentAtFullDisk = false;
};
