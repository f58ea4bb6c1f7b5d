#include "Tests/Harness/Simulation/Simulation.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/BackendEmergencyScript.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Platform/Chance.h"
#include "Tests/Harness/TestEnvironment.h"

#include <QDir>

using enum BackEnds::Health;

namespace {

/// An action counts as done once its result has been visible for longer than this number of frames. A crash must not undo it then, unless
/// the disk is full.
constexpr int framesToKeep = 4;
/// The frame length in seconds in `Wait`, which doubles it for long waits. Long frames save time.
constexpr float longFrame = 1 / 4.f;

/// Beginnings of the names of belongings that can expire.
const QStringList expiringThings{"challenges", "boost until", "plus until", "pass", "free ", "premium "};

/// A sticker that a Plus membership unlocks.
constexpr auto stickerOfMembers = "sticker 108";

/// Returns the achievements that can't be earned by playing, so that the player gets them only if the simulation grants them.
std::vector<AchievementUi> UnlistedAchievements()
{
    auto rows = AchievementService::WholeCatalogue();
    std::erase_if(rows, [](const AchievementUi& row) { return !row.IsUnlisted || row.ProgressCap != 0; });
    return rows;
}

Belongings Pick(const QStringList& things, const Belongings& all)
{
    Belongings some;
    for (const auto& thing : things)
        some[thing] = all.value(thing);
    return some;
}

} // namespace

// `_folder` is in memory if possible, because the preferences are written often.
Simulation::Simulation(int seed, const QStringList& spared) :
    _seed(seed), _optionalEvents(seed, spared), _dice(_optionalEvents.BeginStep()),
    _folder(QDir("/dev/shm").exists() ? "/dev/shm/lives-XXXXXX" : ""), _backEnds(server, _optionalEvents, _dice, _steps)
{
    Random::Seed(seed);
    Chance::Seed(seed);
    server.ServeWithoutSockets();
    server.TitleSetup.Set("PlusWithCreditPrice", "3000");
    Device::TestClock = [this] { return server.Now().addDays(_daysAhead); };
    Configuration::Set("Device/Id", "device-of-the-player");
    AchievementService::AchievementUiList = UnlistedAchievements();
}

Simulation::~Simulation()
{
    Preferences::Open({});
    AchievementService::AchievementUiList.clear();
    Configuration::Set("Device/Id", {});
    Device::TestClock = {};
    Chance::Seed({});
}

QString Simulation::Live(int steps)
{
    if (_seed % 4 == 0)
        _backEnds.ChangePriority();
    const std::pair<double, std::function<void()>> events[] = {
        {8, [this] { PerformAction(); }},
        {4, [this] { Start(); }},
        {3, [this] { _backEnds.CauseTrouble(); }},
        {2, [this] { _backEnds.Recover(); }},
        {2, [this] { Wait(std::exp2(_dice.Between(-5, 5))); }},
        {2, [this] { CheckDevice(); }},
        {2, [this] { SyncAndCheck(); }},
        {1.5, [this] { Reinstall(); }},
        {1.5, [this] { RestoreBackup(); }},
        {1, [this] { BackUp(); }},
        {1, [this] { BackUpOffline(); }},
        {1, [this] { FillDisk(); }},
        {1, [this] { ReinstallTwice(); }},
        {1, [this] { SwitchFirstBackEnd(); }},
        {2, [this] { AwaitAdministratorChange(); }},
        {1, [this] { SleepForHours(); }},
        {1, [this] { ChangePriority(); }},
    };
    std::vector<double> weights;
    for (const auto& [weight, happen] : events)
        weights.push_back(weight);

    _backEnds.Recover();
    Start();
    _newPlayersThings = BelongingsOnDevice();
    SyncAndCheck();
    for (int step = 0; step < steps && _faults.isEmpty(); ++step) {
        _dice = _optionalEvents.BeginStep();
        const auto& happen = events[_dice.Weighted(weights)].second;
        if (_optionalEvents.IncludeNext())
            happen();
    }
    _dice = _optionalEvents.BeginStep();
    if (_faults.isEmpty())
        SyncAndCheck();
    if (_faults.isEmpty() && _optionalEvents.IncludeNext()) {
        Reinstall();
        SyncAndCheck();
    }
    return _faults.isEmpty() ? QString() : QString("seed %1\n  %2\n  -> %3").arg(_seed).arg(_steps.join("\n  "), _faults.join("\n     "));
}

// The device

void Simulation::Start()
{
    if (_fullDisk)
        LoseSession();
    const auto isClockWrong = _dice.OneIn(8) && _optionalEvents.IncludeNext();
    _daysAhead = isClockWrong ? _dice.OneOf({-400, -1, 1, 31}) : 0;
    _steps << (isClockWrong ? QString("! the game is started, its clock %1 days ahead").arg(_daysAhead) : "the game is started");
    RecordBackEndContact();
    Restart();
    Preferences::Open(FileOf("preferences"));
    _backEnds.ChooseNakama(Preferences::Text("BackendNew") == "Nakama");
    CreateViewsForActions();
    _backEnds.BeginRun();
    _secondsRunning = 0;
    // The belongings of a new player are partly random, but must be the same for every installation.
    Random::Seed(_seed);
    Step();
    Random::Seed(_dice.Below(1'000'000));
}

/// Updates `_hasHeardFromOne`. Call this before the current run of the application ends.
void Simulation::RecordBackEndContact()
{
    using enum MyCurrentBackend;
    const auto hasHeard = [](MyCurrentBackend which) { return SyncState::HasReported(SyncState::Kind::Statistics, which); };
    _hasHeardFromOne |= core.Is<SyncHasStarted>() && (hasHeard(Playfab) || hasHeard(Nakama));
}

void Simulation::Wait(float seconds)
{
    _secondsRunning += seconds;
    for (const auto length = seconds < 20 ? longFrame : 2 * longFrame; seconds > 0; seconds -= length) {
        TestEnvironment::Step(length);
        Frame::Step(length);
    }
}

void Simulation::Reinstall()
{
    if (_interrupted)
        return;
    Uninstall();
    PlayBeforeSync();
}

void Simulation::Uninstall()
{
    FreeDisk();
    _steps << "! the game is installed anew";
    _isBackupOnlyCopy |= _hasBackupUnsentChanges && MayHaveUnsentChanges();
    LoseDeviceState();
    QFile::remove(FileOf("preferences"));
    _storedAtReset = {_newPlayersThings};
}

/// Reinstalls the application twice, so that the back ends have different data. One misses the actions before the first reinstallation, and
/// the other one those after it. The player must get the data of the back end that has received more actions.
void Simulation::ReinstallTwice()
{
    if (_interrupted)
        return;
    Start();
    SyncAndCheck();
    const auto fuller = _dice.OneOf({BackEnds::PlayFab, BackEnds::Nakama});
    const auto other = fuller == BackEnds::PlayFab ? BackEnds::Nakama : BackEnds::PlayFab;
    _backEnds.TakeDown(other);
    Start();
    Wait(20);
    for (int action = 0; action < 12 && _faults.isEmpty(); ++action) {
        LootBoxService::AddBoxes(1);
        SometimesEarnBeforeSync();
        Step(2);
    }
    Wait(20);
    Uninstall();
    _backEnds.Recover();
    _backEnds.TakeDown(fuller);
    Start();
    SometimesEarnBeforeSync();
    Wait(20);
    const auto fullerAccount = StoredBy(fuller);
    Uninstall();
    constexpr auto mayMatchByChance = true;
    _expected.FallBackTo(fullerAccount, fullerAccount, mayMatchByChance);
    _backEnds.Recover();
    PlayBeforeSync();
}

/// Copies the preferences, as a device does while it is idle. Some changes may not have been sent yet.
void Simulation::BackUp()
{
    if (_interrupted)
        return;
    FreeDisk();
    _steps << "a backup is made";
    _visibleAtBackup = VisibleBelongings();
    RecordBackEndContact();
    _storedAtBackup = _hasHeardFromOne ? StoredByBoth() : _storedAtReset;
    _hasBackupUnsentChanges = MayHaveUnsentChanges();
    _isBackupOnlyCopy = false;
    QFile::remove(FileOf("backup"));
    QFile::copy(FileOf("preferences"), FileOf("backup"));
}

/// Makes a backup while both back ends are down. It usually has changes that they haven't received.
void Simulation::BackUpOffline()
{
    if (_interrupted)
        return;
    SyncAndCheck();
    _backEnds.TakeDown();
    for (int starts = 1 + _dice.Below(2); starts > 0; --starts) {
        Start();
        SometimesEarnBeforeSync();
        WaitForPreferences();
    }
    BackUp();
}

/// Returns whether the device may have changes that neither back end has received. Until the device knows the player's account, only a
/// login to both back ends can rule that out.
bool Simulation::MayHaveUnsentChanges() const
{
    if (!_hasHeardFromBoth && !_backEnds.HaveBeen(Well, Well))
        return true;
    return !DifferencesAt(BackEnds::PlayFab).isEmpty() && !DifferencesAt(BackEnds::Nakama).isEmpty();
}

/// Performs a few actions, so that older preferences are out of date.
void Simulation::PlayOn()
{
    for (int actions = 1 + _dice.Below(3); actions > 0 && !_interrupted && _faults.isEmpty(); --actions)
        PerformAction();
    Wait(_dice.Between(0, 10));
}

void Simulation::RestoreBackup()
{
    if (!_isBackupOnlyCopy && _dice.OneIn(3))
        BackUpOffline();
    if (_interrupted)
        return;
    FreeDisk();
    if (_hasBackupUnsentChanges && !_isBackupOnlyCopy) {
        // Before the backup is restored, send the changes that were unsent when it was made. In the restored preferences they are still
        // unsent, but they must not be counted twice.
        SyncAndCheck();
        Wait(20);
        if (_dice.OneIn(2))
            _backEnds.CauseTrouble();
    }
    PlayOn();
    if (_interrupted)
        return;
    _steps << "! a backup brings old preferences back";
    LoseDeviceState();
    QFile::remove(FileOf("preferences"));
    QFile::copy(FileOf("backup"), FileOf("preferences"));
    _storedAtReset = _isBackupOnlyCopy ? _storedAtBackup : QList{_visibleAtBackup};
    if (_isBackupOnlyCopy) {
        const auto withoutBackup = _expected;
        for (const auto& arrived : _storedAtBackup) {
            auto expected = withoutBackup;
            expected.ApplyChange(arrived, _visibleAtBackup);
            AcceptUnsent(expected);
        }
        // The device now has the unsent changes too. Once they are sent, they must not be added again.
        _isBackupOnlyCopy = false;
        _hasBackupUnsentChanges = true;
    }
    PlayBeforeSync();
}

void Simulation::LoseDeviceState()
{
    _backEnds.DeliverLateWrites();
    // With a wrong clock, `StoredBy` could misinterpret the dates in the back ends' data.
    _daysAhead = 0;
    // The back ends may not have received the members' sticker yet.
    if (core.Is<PlusAccount>())
        _expected.AcceptAny({stickerOfMembers});
    // The records of a battle pass can be read only while that pass is running.
    if (!core.Has<BP2>() || ShowsWrongPass())
        _expected.AcceptAny({"pass", "free ", "premium "});
    const auto mayMatchByChance = _hasEarnedBeforeSync;
    _expected.FallBackTo(StoredBy(BackEnds::PlayFab), StoredBy(BackEnds::Nakama), mayMatchByChance);
    _hasEarnedBeforeSync = _hasHeardFromBoth = _hasHeardFromOne = false;
    Restart();
}

/// Makes all writes fail from now on, so that each start of the application finds the same data.
void Simulation::FillDisk()
{
    if (_interrupted || _fullDisk || !_hasHeardFromBoth)
        return;
    WaitForPreferences();
    _steps << "! the disk is full";
    _expectedAtFullDisk = _expected;
    _hadUnsentAtFullDisk = MayHaveUnsentChanges();
    _storedAtReset = StoredByBoth();
    _fullDisk.emplace();
    PlayOn();
}

void Simulation::FreeDisk()
{
    if (!_fullDisk)
        return;
    _steps << "the disk has room again";
    _fullDisk.reset();
    WaitForPreferences();
}

void Simulation::WaitForPreferences()
{
    for (int frames = 0; frames < 100 && !Preferences::AreSaved(); ++frames)
        Step();
}

void Simulation::LoseSession()
{
    LoseDeviceState();
    if (_hadUnsentAtFullDisk)
        AcceptUnsent(_expectedAtFullDisk);
}

/// Also accepts the values in `unsent`, which the back ends may not have received. The values for the chat room and the challenges become
/// visible only after a back end has answered, so any value is accepted for them.
void Simulation::AcceptUnsent(const ExpectedBelongings& unsent)
{
    _expected.AlsoAccept(unsent);
    _expected.AcceptAny({"room ", "challenges"});
}

/// Starts the application and usually performs actions before any back end has answered.
void Simulation::PlayBeforeSync()
{
    if (_dice.OneIn(3) && _optionalEvents.IncludeNext()) {
        _backEnds.TakeDown();
        Start();
        Wait(12);
        for (int action = 0; action < 4 && _faults.isEmpty(); ++action)
            PerformAction();
    } else {
        Start();
        if (_optionalEvents.IncludeNext())
            SometimesEarnBeforeSync();
    }
}

void Simulation::SometimesEarnBeforeSync()
{
    if (_dice.OneIn(3))
        return;
    const auto before = BelongingsOnDevice();
    const auto action = ChooseQuickAction(_dice, before);
    _steps << "the player " + action.Name;
    action.Act();
    Step(2);
    const auto now = Pick(action.Outcome.keys(), BelongingsOnDevice());
    _faults << Differences(action.Outcome, now, "at once");
    _expected.ApplyChange(before, now);
    _hasEarnedBeforeSync = true;
}

/// Selects a back end, as the developers do if the other one is down for a long time. Restarts the application, so that the selection
/// takes effect.
void Simulation::SwitchFirstBackEnd()
{
    const auto name = _dice.OneOf({"Nakama", "Playfab"});
    _steps << QString("the game is to start on %1").arg(name);
    BackendEmergencyScript::ReadMirrorEmergencyBackendMessage("BackendNew\u03A9" + QString(name));
    Step();
    Start();
}

/// Lets the device sleep for some hours. Does nothing if the week would end meanwhile.
void Simulation::SleepForHours()
{
    const auto hours = _dice.OneOf({1, 12, 24, 48});
    if (_interrupted || server.Now().addSecs(3600 * hours) >= Local::EndOfWeek(server.Now()))
        return;
    _steps << QString("%1 hours pass").arg(hours);
    server.SetClock(server.Now().addSecs(3600 * hours));
    Clock::AddSleep(3600 * hours);
    _expected.AcceptAny(expiringThings);
    Wait(15);
    // Some belongings, such as a Plus membership, expire only when the application starts.
    Start();
}

/// Changes the preferred back end in the title data, possibly while the application is still starting.
void Simulation::ChangePriority()
{
    Start();
    Wait(_dice.Between(0, 1));
    _backEnds.ChangePriority();
}

/// Starts the application up to twice, for a few seconds each time, sometimes with faulty back ends.
void Simulation::RestartSeveralTimes()
{
    for (int starts = _dice.Below(3); starts > 0; --starts) {
        if (_dice.OneIn(2))
            _backEnds.CauseTrouble();
        Start();
        Wait(_dice.Between(0, 5));
        _backEnds.Recover();
    }
    _backEnds.DeliverLateWrites();
}

/// Lets an administrator change the player's belongings, or lets a week end, while the player does nothing.
void Simulation::AwaitAdministratorChange()
{
    FreeDisk();
    // Restart the application, so that it learns which back end is preferred.
    Start();
    SyncAndCheck();
    // A week ends only while PlayFab is preferred, because this simulation doesn't cover Nakama's weekly prizes.
    const auto mayWeekEnd = _backEnds.Preferred() == BackEnds::PlayFab;
    const auto change = static_cast<AdministratorChange>(_dice.Below(mayWeekEnd ? 5 : 4));
    const auto gift = ApplyAdministratorChange(change);
    RestartSeveralTimes();
    Start();
    Wait(20);
    _expected.Set(gift);
    // Give the command time to delete the values on a slow connection. After the next start, they are missing until a back end answers, so
    // restart the application now.
    if (change == AdministratorChange::DeletePreferences) {
        Wait(20);
        Start();
    }
    SyncAndCheck();
}

/// Returns the new values of the things that the player must receive.
Belongings Simulation::ApplyAdministratorChange(AdministratorChange change)
{
    const auto owned = VisibleBelongings();
    switch (change) {
    case AdministratorChange::SetBalances: {
        const auto coins = 1000 * _dice.Below(100), gems = _dice.Below(100);
        _steps << QString("an administrator sets %1 coins and %2 gems").arg(coins).arg(gems);
        _expected.Set(_backEnds.ForceBalances(coins, gems));
        // Delete the backup, so that preferences from before this change aren't restored.
        QFile::remove(FileOf("backup"));
        return {};
    }
    case AdministratorChange::DeletePreferences: {
        const auto isWhole = _dice.OneIn(2);
        _steps << (isWhole ? "an administrator has the preferences reset" : "an administrator has two preferences deleted");
        _backEnds.SendCommand(isWhole ? "ResetPrefs" : "DeletePrefsKeys", "Credit-Gem");
        return {};
    }
    case AdministratorChange::GiveGifts:
    case AdministratorChange::GiveBoxes: {
        const auto isGift = change == AdministratorChange::GiveGifts;
        const QString thing = isGift ? "gifts" : "boxes";
        const auto isForEverybody = !isGift && _dice.OneIn(2);
        if (isForEverybody) {
            _steps << "an administrator gives everybody 2 boxes";
            server.TitleSetup.Set("Granted", QString("LootBox-2-%1").arg(++_gifts));
        } else {
            _steps << "an administrator gives 2 " + thing;
            _backEnds.SendCommand("Granted", QString("%1-2-%2").arg(isGift ? "Gift" : "LootBox").arg(++_gifts));
        }
        return {{thing, owned.value(thing) + 2}};
    }
    case AdministratorChange::EndWeek:
        _steps << "a week ends";
        server.SetClock(Local::EndOfWeek(server.Now()));
        _expected.AcceptAny(expiringThings + QStringList{"weekly rating"});
        if (owned.value("weekly rating") <= 0)
            return {};
        return {{"gems", owned.value("gems") + 300}, {"purchases", owned.value("purchases") + 1}};
    }
    return {};
}

// The player

void Simulation::PerformAction()
{
    if (_interrupted)
        return;
    const auto before = VisibleBelongings();
    // A boost that arrives during the action would double its rewards.
    const auto mayBoostArrive = _hasHeardFromBoth && !_expected.Accepts("boost until", before.value("boost until"));
    if (MayReceiveNews() || mayBoostArrive)
        return;
    const auto action = ChooseAction(_dice, before);
    if (!CanObserve(action, before) || !_optionalEvents.IncludeNext())
        return;
    const auto isKilled = !_fullDisk && _dice.OneIn(6) && _optionalEvents.IncludeNext();
    const auto lastFrame = isKilled ? static_cast<int>(std::exp2(_dice.Between(0, 9))) : -1;

    _steps << "the player " + action.Name;
    action.Act();
    if (FollowToItsEnd(action, before, lastFrame))
        return;
    // With a full disk, the device saves nothing, so a restart could leave the action half done.
    FreeDisk();
    _steps << (isKilled ? QString("! the game is killed in frame %1").arg(lastFrame) : "the game is ended");
    _interrupted = {action, before};
    Start();
}

/// Runs the application until the action has succeeded or failed, and checks the result. Returns false if the result is still uncertain in
/// frame `lastFrame` or after several seconds.
bool Simulation::FollowToItsEnd(const PlayerAction& action, const Belongings& before, int lastFrame)
{
    const auto predictable = PredictableThings(action, before);
    const auto wanted = Pick(predictable, action.Outcome), untouched = Pick(predictable, before);
    const auto isApproved = !action.NeedsApproval || (_backEnds.HaveBeen(Well, Well) && _secondsRunning > 8);
    const auto mustSucceed = !_fullDisk && _hasHeardFromBoth && IsPredictable(action, before) && isApproved;
    const auto isEndVisible = action.MayChange.isEmpty() && action.OneMustChange.isEmpty() && wanted != untouched;
    const float idleAtEnd = isEndVisible ? 0 : 2;
    float idle = 0;
    for (int frame = 0, framesDone = 0; frame != lastFrame; ++frame) {
        const auto isLong = frame >= 128;
        isLong ? Wait(longFrame) : Step();
        const auto isLoading = core.Is<GlobalLoading>() || core.Is<TournamentLoading>();
        idle = isLoading ? 0 : idle + (isLong ? longFrame : World::frame);
        // Reading the belongings takes longer than running a frame, so skip it in most frames.
        if (frame > 8 && frame % 8 != 0 && framesDone == 0)
            continue;
        const auto now = Pick(predictable, BelongingsOnDevice());
        const auto isDone = now == wanted && idle > idleAtEnd;
        framesDone = isDone ? framesDone + 1 : 0;
        if (framesDone > framesToKeep) {
            // The player has paid for a group, but the back end may still refuse it.
            if (action.Outcome.value("group") > VisibleBelongings().value("group"))
                return false;
            RecordOutcome(action, before);
            return true;
        }
        const auto isRefused = now == untouched && now != wanted && idle > 2;
        if (isRefused) {
            _steps << "  in vain";
            if (mustSucceed)
                _faults << "refused for no reason";
            return true;
        }
        const auto isOverdue = idle > 8;
        if (isOverdue && mustSucceed)
            _faults << Differences(wanted, now, "after the action");
        // The player may have paid for something that they receive only at the next start.
        if (isOverdue)
            return mustSucceed;
    }
    return false;
}

/// Returns whether the simulation can distinguish success from failure.
bool Simulation::CanObserve(const PlayerAction& action, const Belongings& before) const
{
    const auto things = action.Outcome.keys();
    if (ShowsWrongPass() && std::ranges::any_of(things, ExpectedBelongings::IsPartOfPass))
        return false;
    return IsPredictable(action, before) || std::ranges::none_of(things, BackEnds::IsOnlyOnBackEnds);
}

/// Returns whether `PredictableThings` has everything in the action's `Outcome` that the device shows.
bool Simulation::IsPredictable(const PlayerAction& action, const Belongings& before) const
{
    const auto thingsShown = std::ranges::count_if(action.Outcome.keys(), std::not_fn(BackEnds::IsOnlyOnBackEnds));
    return PredictableThings(action, before).size() == thingsShown;
}

/// Returns whether the device has lost its data and may receive the account's data during an action. The resulting changes can't be
/// distinguished from the effects of the action.
bool Simulation::MayReceiveNews() const
{
    if (_hasHeardFromBoth || _backEnds.HaveBeen(Down, Down))
        return false;
    const auto hasOnlyOne = _backEnds.HaveBeen(Well, Down) || _backEnds.HaveBeen(Down, Well);
    return !hasOnlyOne || _secondsRunning < 15;
}

/// Returns the things in the action's `Outcome`. Omits those that only the back ends know, and those for which the device is known to have
/// a wrong value.
QStringList Simulation::PredictableThings(const PlayerAction& action, const Belongings& before) const
{
    auto things = action.Outcome.keys();
    things.removeIf([&](const QString& thing) {
        return BackEnds::IsOnlyOnBackEnds(thing) || (_hasHeardFromBoth && !_expected.Accepts(thing, before.value(thing)));
    });
    return things;
}

/// Updates the expected belongings with the visible result of the action.
void Simulation::RecordOutcome(const PlayerAction& action, const Belongings& before)
{
    const auto now = VisibleBelongings();
    const auto hasAnyChanged = [&](const QStringList& kinds) {
        return std::ranges::any_of(
            now.keys(), [&](const auto& thing) { return now.value(thing) != before.value(thing) && StartsWithAny(kinds, thing); });
    };
    const auto isPrizeDue = !action.OneMustChange.isEmpty() && hasAnyChanged(action.Outcome.keys() + action.MayChange);
    if (_hasHeardFromBoth && isPrizeDue && !hasAnyChanged(action.OneMustChange))
        _faults << "the prize is missing";

    auto concerned = action.Outcome.keys() + action.MayChange + action.OneMustChange;
    if (action.Outcome.contains("plus until"))
        concerned << stickerOfMembers;
    // The device had wrong values for these things before the action, so their changes can't be checked.
    for (const auto& thing : now.keys())
        if (StartsWithAny(concerned, thing) && _hasHeardFromBoth && !_expected.Accepts(thing, before.value(thing)))
            _expected.AcceptAny({thing});
    const auto changes = ChangesBy(action, concerned, before, now);
    ExpectChanges(changes, before);
    const auto concernsPass = std::ranges::any_of(concerned, ExpectedBelongings::IsPartOfPass);
    // Another record of this battle pass may arrive from a back end later, and replace this one.
    if (!_hasHeardFromBoth && concernsPass)
        _expected.AcceptAny({"pass", "free ", "premium "});
    // The points for a quest that was completed offline may arrive later.
    if (!_backEnds.HaveBeen(Well, Well) && concernsPass)
        _expected.AcceptMoreOf("pass points");

    QStringList words;
    for (const auto& [thing, value] : changes.asKeyValueRange())
        words << QString("%1 %2").arg(thing).arg(value);
    _steps << "  and has " + words.join(", ");
}

/// Returns the new values of the things that the action has changed. For things in `action.Outcome` that only the back ends know, returns
/// the expected values, because the real ones may arrive later.
Belongings Simulation::ChangesBy(const PlayerAction& action, const QStringList& concerned, const Belongings& before, const Belongings& now)
{
    const auto hasChanged = [&](const QString& thing) { return now.value(thing) != before.value(thing); };
    Belongings changes;
    for (const auto& thing : now.keys())
        if (StartsWithAny(concerned, thing) && hasChanged(thing))
            changes[thing] = now[thing];
    const auto isDone = std::ranges::any_of(
        action.Outcome.keys(), [&](const auto& thing) { return !BackEnds::IsOnlyOnBackEnds(thing) && hasChanged(thing); });
    for (const auto& thing : action.Outcome.keys())
        if (BackEnds::IsOnlyOnBackEnds(thing) && isDone)
            changes[thing] = action.Outcome[thing];
    return changes;
}

void Simulation::ExpectChanges(const Belongings& changes, const Belongings& before)
{
    if (_hasHeardFromBoth)
        return _expected.Set(changes);
    const auto isRepeated = [this](const QString& thing) { return thing.startsWith("achievement ") && _expected.HasHad(thing); };
    // The account may already have the achievement, whose reward is given only once.
    if (std::ranges::none_of(changes.keys(), isRepeated))
        _expected.ApplyChange(before, changes);
    // An item that every new player wears doesn't count as the player's choice, so the account's item may replace it.
    for (const auto* worn : {"worn title", "worn card back"})
        if (changes.contains(worn) && changes[worn] == _newPlayersThings.value(worn))
            _expected.AcceptAny({worn});
}

// Checks

/// Checks the belongings on the device. If it may lack data from the back ends, skips the things that it can't know offline.
void Simulation::CheckDevice()
{
    if (_interrupted || !_hasHeardFromBoth)
        return;
    _steps << "a look";
    Wait(30);
    const auto hasOne = _backEnds.HaveBeen(Well, Well) || _backEnds.HaveBeen(Well, Down) || _backEnds.HaveBeen(Down, Well);
    // Skip the check if the device's clock is wrong and the server's time may be unknown. Belongings may then expire too early or too
    // late.
    if (hasOne || _daysAhead == 0)
        _faults << _expected.CheckAndAdopt(VisibleBelongings(), hasOne);
}

/// Repairs both back ends and waits until they have received all changes. Then checks that they and the device have the same, correct
/// belongings.
void Simulation::SyncAndCheck()
{
    _backEnds.Recover();
    // If a late write arrives now, the application doesn't notice it until the next login.
    const auto hadLateWrites = _backEnds.HasLateWrites();
    _backEnds.DeliverLateWrites();
    // The back ends add up rating changes, so a late write changes the rating permanently.
    if (hadLateWrites)
        _expected.AcceptAny({"season rating", "weekly rating"});
    if (hadLateWrites || (!_backEnds.HaveBeen(Well, Well) && (_dice.OneIn(2) || ShowsWrongPass())))
        Start();
    const auto isLoggedIn = [] { return BackendService::IsPlayFabUp() && BackendService::IsNakamaUp() && core.Has<BP2>(); };
    for (int patience = 0; patience < 6 && !isLoggedIn(); ++patience)
        Wait(20);
    if (!isLoggedIn())
        return _faults.append("the line is back, and he isn't logged in");
    Wait(20);
    for (int patience = 0; patience < 3 && !FindDifferences().isEmpty(); ++patience)
        Wait(20);
    _faults << FindDifferences();
    const auto wasPlaying = _interrupted && std::ranges::any_of(_interrupted->first.Outcome.keys(), BackEnds::IsOnlyOnBackEnds);
    CheckInterruptedAction();
    _faults << _expected.CheckAndAdopt(VisibleBelongings());
    // A tournament stage that the player has left may count as lost only after the next login.
    if (wasPlaying)
        _expected.AcceptAny({"tournament"});
    _hasHeardFromBoth = true;
    _hasEarnedBeforeSync = _hasBackupUnsentChanges = _hadUnsentAtFullDisk = false;
    if (!QFile::exists(FileOf("backup")))
        BackUp();
}

/// Checks that an action interrupted by a restart has been completed either fully or not at all.
void Simulation::CheckInterruptedAction()
{
    if (!_interrupted)
        return;
    auto [action, before] = *std::exchange(_interrupted, {});
    // Leaving a match means losing it, so don't expect a win.
    for (const auto& thing : action.Outcome.keys())
        if (thing.startsWith("tournament") || thing == "online wins")
            action.Outcome[thing] = VisibleBelongings().value(thing);
    const auto now = VisibleBelongings();
    auto expectedIfDone = _expected;
    expectedIfDone.ApplyChange(before, action.Outcome);
    const auto isAllAccepted = [&](const ExpectedBelongings& expected) {
        return std::ranges::all_of(action.Outcome.keys(), [&](const auto& thing) { return expected.Accepts(thing, now.value(thing)); });
    };
    if (!isAllAccepted(_expected) && !isAllAccepted(expectedIfDone))
        _faults << Differences(action.Outcome, Pick(action.Outcome.keys(), now), "of what was cut off");
    _expected.AcceptAny(action.Outcome.keys() + action.MayChange + action.OneMustChange);
}

/// Returns whether the device shows the wrong battle pass. This can happen if its clock is wrong and it doesn't know the server's time.
bool Simulation::ShowsWrongPass() const
{
    const auto today = PlayfabTimeService::GameTimeOf(server.Now()).DayOfYear();
    const auto* running = core.Find<BP2>();
    return running && running->eventName != BP2Service::EventOn(today, server.TitleSetup.Text("BP2")).eventName;
}

Belongings Simulation::VisibleBelongings() const
{
    auto all = BelongingsOnDevice();
    if (ShowsWrongPass())
        all.removeIf([](std::pair<const QString&, int&> thing) { return ExpectedBelongings::IsPartOfPass(thing.first); });
    all.insert(_backEnds.OnlyOnBackEnds());
    return all;
}

/// Returns the belongings that the back end has stored. Adds the initial belongings of a new player, because the device may not have sent
/// them.
Belongings Simulation::StoredBy(BackEnds::Name which) const
{
    auto things = _newPlayersThings;
    things.insert(_backEnds.StoredBy(which));
    things.remove("group");
    return things;
}

QStringList Simulation::DifferencesAt(BackEnds::Name which) const
{
    auto shown = VisibleBelongings();
    shown.remove("group");
    return Differences(shown, StoredBy(which), which == BackEnds::PlayFab ? "at PlayFab" : "at Nakama");
}

QStringList Simulation::FindDifferences() const
{
    return DifferencesAt(BackEnds::PlayFab) + DifferencesAt(BackEnds::Nakama);
}
