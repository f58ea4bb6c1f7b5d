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

/// What the player has seen for this many frames must stay, whatever happens.
constexpr int framesToKeep = 4;
/// While nothing happens, frames may be long.
constexpr float longFrame = 1 / 4.f;

/// Belongings that can go as days pass.
const QStringList passing{"challenges", "boost until", "plus until", "pass", "free ", "premium "};

/// A member gets it too.
constexpr auto stickerOfMembers = "sticker 108";

/// Achievements that no play leads to, so that nobody gets them by accident.
std::vector<AchievementUi> UnlistedAchievements()
{
    auto rows = AchievementService::WholeCatalogue();
    std::erase_if(rows, [](const AchievementUi& row) { return !row.IsUnlisted || row.ProgressCap != 0; });
    return rows;
}

Belongings Only(const QStringList& things, const Belongings& all)
{
    Belongings some;
    for (const auto& thing : things)
        some[thing] = all.value(thing);
    return some;
}

} // namespace

// The folder lies in memory, if possible, as the preferences are written all the time.
Simulation::Simulation(int seed, const QStringList& spared) :
    _seed(seed), _fate(seed, spared), _dice(_fate.BeginStep()), _folder(QDir("/dev/shm").exists() ? "/dev/shm/lives-XXXXXX" : ""),
    _backEnds(server, _fate, _dice, _steps)
{
    Random::Seed(seed);
    Chance::Seed(seed);
    server.ServeWithoutSockets();
    server.TitleSetup.Set("PlusWithCreditPrice", "3000");
    Device::OtherClock = [this] { return server.Now().addDays(_daysAhead); };
    Configuration::Set("Device/Id", "device-of-the-player");
    AchievementService::AchievementUiList = UnlistedAchievements();
}

Simulation::~Simulation()
{
    Preferences::Open({});
    AchievementService::AchievementUiList.clear();
    Configuration::Set("Device/Id", {});
    Device::OtherClock = {};
    Chance::Seed({});
}

QString Simulation::Live(int steps)
{
    if (_seed % 4 == 0)
        _backEnds.ChangePriority();
    const std::pair<double, std::function<void()>> events[] = {
        {8, [this] { Act(); }},
        {4, [this] { Start(); }},
        {3, [this] { _backEnds.Trouble(); }},
        {2, [this] { _backEnds.ClearUp(); }},
        {2, [this] { Wait(std::exp2(_dice.Between(-5, 5))); }},
        {2, [this] { Look(); }},
        {2, [this] { Settle(); }},
        {1.5, [this] { Reinstall(); }},
        {1.5, [this] { RestoreBackup(); }},
        {1, [this] { BackUp(); }},
        {1, [this] { BackUpOffline(); }},
        {1, [this] { FillDisk(); }},
        {1, [this] { ReinstallTwice(); }},
        {1, [this] { ChangeStart(); }},
        {2, [this] { Administrate(); }},
        {1, [this] { LetTimePass(); }},
        {1, [this] { ChangePriority(); }},
    };
    std::vector<double> weights;
    for (const auto& [weight, happen] : events)
        weights.push_back(weight);

    _backEnds.ClearUp();
    Start();
    _firstThings = OnDevice();
    Settle();
    for (int step = 0; step < steps && _faults.isEmpty(); ++step) {
        _dice = _fate.BeginStep();
        if (const auto& [weight, happen] = events[_dice.Weighted(weights)]; _fate.Allows())
            happen();
    }
    _dice = _fate.BeginStep();
    if (_faults.isEmpty())
        Settle();
    if (_faults.isEmpty() && _fate.Allows()) {
        Reinstall();
        Settle();
    }
    return _faults.isEmpty() ? QString() : QString("seed %1\n  %2\n  -> %3").arg(_seed).arg(_steps.join("\n  "), _faults.join("\n     "));
}

// The device

void Simulation::Start()
{
    if (_fullDisk)
        ForgetSession();
    _daysAhead = _dice.OneIn(8) && _fate.Allows() ? _dice.OneOf({-400, -1, 1, 31}) : 0;
    _steps << (_daysAhead == 0 ? "the game is started" : QString("! the game is started, its clock %1 days ahead").arg(_daysAhead));
    NoteHearing();
    Restart();
    Preferences::Open(FileOf("preferences"));
    _backEnds.ChooseNakama(Preferences::Text("BackendNew") == "Nakama");
    MakeViewsForDeeds();
    _backEnds.BeginRun();
    _secondsRunning = 0;
    // Chance also chooses what a new player has. Each installation has to begin alike.
    Random::Seed(_seed);
    Step();
    Random::Seed(_dice.Below(1'000'000));
}

/// Before this run of the game ends.
void Simulation::NoteHearing()
{
    using enum MyCurrentBackend;
    const auto hasHeard = [](MyCurrentBackend which) { return SyncState::HasReported(SyncState::Kind::Statistics, which); };
    _hasHeard |= core.Is<SyncHasStarted>() && (hasHeard(Playfab) || hasHeard(Nakama));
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
    if (_cutOff)
        return;
    RemoveGame();
    BeginUnheard();
}

void Simulation::RemoveGame()
{
    MakeRoom();
    _steps << "! the game is installed anew";
    _isBackupAlone |= _isBackupUnsent && IsAnyUnsent();
    ForgetDevice();
    QFile::remove(FileOf("preferences"));
    _arrivedBefore = {_firstThings};
}

/// The player goes on while one back end hears nothing of it, and then only that one hears of what he does on the next
/// installation. Of the two accounts he gets the one in which he has done more.
void Simulation::ReinstallTwice()
{
    if (_cutOff)
        return;
    Start();
    Settle();
    const auto fuller = _dice.OneOf({BackEnds::PlayFab, BackEnds::Nakama});
    const auto other = fuller == BackEnds::PlayFab ? BackEnds::Nakama : BackEnds::PlayFab;
    _backEnds.GoDown(other);
    Start();
    Wait(20);
    for (int action = 0; action < 12 && _faults.isEmpty(); ++action) {
        LootBoxService::AddBoxes(1);
        EarnAtOnce();
        Step(2);
    }
    Wait(20);
    RemoveGame();
    _backEnds.ClearUp();
    _backEnds.GoDown(fuller);
    Start();
    EarnAtOnce();
    Wait(20);
    const auto all = KeptBy(fuller);
    RemoveGame();
    _claims.Forget(all, all, true);
    _backEnds.ClearUp();
    BeginUnheard();
}

/// Copies the preferences, as a device does while it lies idle. Some changes may be unsent.
void Simulation::BackUp()
{
    if (_cutOff)
        return;
    MakeRoom();
    _steps << "a backup is made";
    _backedUp = Shown();
    NoteHearing();
    _arrived = _hasHeard ? KeptByBoth() : _arrivedBefore;
    _isBackupUnsent = IsAnyUnsent();
    _isBackupAlone = false;
    QFile::remove(FileOf("backup"));
    QFile::copy(FileOf("preferences"), FileOf("backup"));
}

/// It has something that no back end has yet.
void Simulation::BackUpOffline()
{
    if (_cutOff)
        return;
    Settle();
    _backEnds.GoDown();
    for (int starts = 1 + _dice.Below(2); starts > 0; --starts) {
        Start();
        EarnAtOnce();
        WaitForPreferences();
    }
    BackUp();
}

/// Whether the device may have anything that neither back end has. If it has yet to learn what is the player's, only a login to both
/// can tell.
bool Simulation::IsAnyUnsent() const
{
    if (!_isInformed && !_backEnds.Were(Well, Well))
        return true;
    return !GapsAt(BackEnds::PlayFab).isEmpty() && !GapsAt(BackEnds::Nakama).isEmpty();
}

/// Something happens that older preferences don't know.
void Simulation::GoOn()
{
    for (int actions = 1 + _dice.Below(3); actions > 0 && !_cutOff && _faults.isEmpty(); --actions)
        Act();
    Wait(_dice.Between(0, 10));
}

void Simulation::RestoreBackup()
{
    if (!_isBackupAlone && _dice.OneIn(3))
        BackUpOffline();
    if (_cutOff)
        return;
    MakeRoom();
    if (_isBackupUnsent && !_isBackupAlone) {
        // What was unsent when the backup was made is sent before it is brought back, and the back ends are told that it was.
        Settle();
        Wait(20);
        if (_dice.OneIn(2))
            _backEnds.Trouble();
    }
    GoOn();
    if (_cutOff)
        return;
    _steps << "! a backup brings old preferences back";
    ForgetDevice();
    QFile::remove(FileOf("preferences"));
    QFile::copy(FileOf("backup"), FileOf("preferences"));
    _arrivedBefore = _isBackupAlone ? _arrived : QList{_backedUp};
    if (_isBackupAlone) {
        const auto withoutBackup = _claims;
        for (const auto& arrived : _arrived) {
            auto claims = withoutBackup;
            claims.Note(arrived, _backedUp);
            AllowUnsent(claims);
        }
        // From now on the device has it too. Once it is sent, it may not come again.
        _isBackupAlone = false;
        _isBackupUnsent = true;
    }
    BeginUnheard();
}

void Simulation::ForgetDevice()
{
    _backEnds.LetAllArrive();
    // With a wrong clock, the device would misjudge what it reads.
    _daysAhead = 0;
    // The back ends may not have it yet.
    if (core.Is<PlusAccount>())
        _claims.Reopen({stickerOfMembers});
    // The records of the pass can only be read while that pass runs.
    if (!core.Has<BP2>() || RunsOtherPass())
        _claims.Reopen({"pass", "free ", "premium "});
    _claims.Forget(KeptBy(BackEnds::PlayFab), KeptBy(BackEnds::Nakama), std::exchange(_hasEarnedUnheard, false));
    _isInformed = _hasHeard = false;
    Restart();
}

/// Nothing can be written from now on, so each start finds what the device has now.
void Simulation::FillDisk()
{
    if (_cutOff || _fullDisk || !_isInformed)
        return;
    WaitForPreferences();
    _steps << "! the disk is full";
    _written = _claims;
    _isWrittenUnsent = IsAnyUnsent();
    _arrivedBefore = KeptByBoth();
    _fullDisk.emplace();
    GoOn();
}

void Simulation::MakeRoom()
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

void Simulation::ForgetSession()
{
    ForgetDevice();
    if (_isWrittenUnsent)
        AllowUnsent(_written);
}

/// Old preferences hold something that neither back end has. Some of it only shows once a back end has answered.
void Simulation::AllowUnsent(const Claims& claims)
{
    _claims.Allow(claims);
    _claims.Reopen({"room ", "challenges"});
}

/// The player does something before any back end has answered.
void Simulation::BeginUnheard()
{
    if (_dice.OneIn(3) && _fate.Allows()) {
        _backEnds.GoDown();
        Start();
        // Achievements wait this long for the account.
        Wait(12);
        for (int action = 0; action < 4 && _faults.isEmpty(); ++action)
            Act();
    } else {
        Start();
        if (_fate.Allows())
            EarnAtOnce();
    }
}

void Simulation::EarnAtOnce()
{
    if (_dice.OneIn(3))
        return;
    const auto before = OnDevice();
    const auto action = ChooseQuickAction(_dice, before);
    _steps << "the player " + action.Name;
    action.Act();
    Step(2);
    const auto now = Only(action.After.keys(), OnDevice());
    _faults << Differences(action.After, now, "at once");
    _claims.Note(before, now);
    _hasEarnedUnheard = true;
}

/// Orders by which back end the game starts, as the studio does when one is down for long.
void Simulation::ChangeStart()
{
    const auto name = _dice.OneOf({"Nakama", "Playfab"});
    _steps << QString("the game is to start on %1").arg(name);
    BackendEmergencyScript::ReadMirrorEmergencyBackendMessage("BackendNew\u03A9" + QString(name));
    Step();
    Start();
}

/// The device sleeps for some hours, but not beyond the end of the week.
void Simulation::LetTimePass()
{
    const auto hours = _dice.OneOf({1, 12, 24, 48});
    if (_cutOff || server.Now().addSecs(3600 * hours) >= Local::EndOfWeek(server.Now()))
        return;
    _steps << QString("%1 hours pass").arg(hours);
    server.SetClock(server.Now().addSecs(3600 * hours));
    Clock::AddSleep(3600 * hours);
    _claims.Reopen(passing);
    Wait(15);
    // Some things that end with a day are only looked at when the game starts.
    Start();
}

/// The title data change their preferred back end, perhaps in the middle of a start.
void Simulation::ChangePriority()
{
    Start();
    Wait(_dice.Between(0, 1));
    _backEnds.ChangePriority();
}

/// Starts the game several times, and cuts the start off in all ways.
void Simulation::Disturb()
{
    for (int starts = _dice.Below(3); starts > 0; --starts) {
        if (_dice.OneIn(2))
            _backEnds.Trouble();
        Start();
        Wait(_dice.Between(0, 5));
        _backEnds.ClearUp();
    }
    _backEnds.LetAllArrive();
}

/// The player gets something from an administrator, or a week ends, while he does nothing.
void Simulation::Administrate()
{
    MakeRoom();
    // The game knows which back end is preferred only after a start.
    Start();
    Settle();
    Belongings gift;
    // A week may only end with PlayFab, which gives its prizes.
    const auto what = _dice.Below(_backEnds.Preferred() == BackEnds::PlayFab ? 5 : 4);
    if (what == 0) {
        const auto coins = 1000 * _dice.Below(100), gems = _dice.Below(100);
        _steps << QString("an administrator sets %1 coins and %2 gems").arg(coins).arg(gems);
        _claims.Set(_backEnds.Force(coins, gems));
        // Older preferences would obey the order again, and lose what he has earned since.
        QFile::remove(FileOf("backup"));
    } else if (what == 1) {
        const auto isWhole = _dice.OneIn(2);
        _steps << (isWhole ? "an administrator has the preferences reset" : "an administrator has two preferences deleted");
        _backEnds.Order(isWhole ? "ResetPrefs" : "DeletePrefsKeys", "Credit-Gem");
    } else if (what == 4) {
        _steps << "a week ends";
        if (Shown().value("weekly rating") > 0)
            gift = {{"gems", Shown().value("gems") + 300}, {"purchases", Shown().value("purchases") + 1}};
        server.SetClock(Local::EndOfWeek(server.Now()));
        _claims.Reopen(passing + QStringList{"weekly rating"});
    } else if (what == 3 && _dice.OneIn(2)) {
        _steps << "an administrator gives everybody 2 boxes";
        server.TitleSetup.Set("Granted", QString("LootBox-2-%1").arg(++_gifts));
        gift["boxes"] = Shown().value("boxes") + 2;
    } else {
        const QString thing = what == 2 ? "gifts" : "boxes";
        _steps << "an administrator gives 2 " + thing;
        _backEnds.Order("Granted", QString("%1-2-%2").arg(what == 2 ? "Gift" : "LootBox").arg(++_gifts));
        gift[thing] = Shown().value(thing) + 2;
    }
    Disturb();
    Start();
    Wait(20);
    _claims.Set(gift);
    // What the preferences have lost is missing at the next start, until a back end tells. On a slow line it takes longer.
    if (what == 1) {
        Wait(20);
        Start();
    }
    Settle();
}

// The player

void Simulation::Act()
{
    if (_cutOff)
        return;
    const auto before = Shown();
    // A boost that has yet to come would double what is earned.
    if (MayHearNews() || (_isInformed && !_claims.IsRight("boost until", before.value("boost until"))))
        return;
    const auto action = ChooseAction(_dice, before);
    const auto known = KnownThings(action, before);
    const auto isAllShown = std::ranges::none_of(action.After.keys(), BackEnds::IsOnlyThere);
    const auto isAllKnown = known.size() == std::ranges::count_if(action.After.keys(), std::not_fn(BackEnds::IsOnlyThere));
    // Nobody could see whether the action was done.
    if ((!isAllShown && !isAllKnown) || (RunsOtherPass() && std::ranges::any_of(action.After.keys(), Claims::IsOfPass)))
        return;
    const auto wanted = Only(known, action.After), untouched = Only(known, before);
    const auto mustSucceed
        = !_fullDisk && _isInformed && isAllKnown && (!action.IsAsked || (_backEnds.Were(Well, Well) && _secondsRunning > 8));
    if (!_fate.Allows())
        return;
    const auto lastFrame = !_fullDisk && _dice.OneIn(6) && _fate.Allows() ? static_cast<int>(std::exp2(_dice.Between(0, 9))) : -1;

    _steps << "the player " + action.Name;
    action.Act();
    float idle = 0;
    for (int frame = 0, framesDone = 0; frame != lastFrame; ++frame) {
        const auto length = frame < 128 ? World::frame : longFrame;
        frame < 128 ? Step() : Wait(longFrame);
        idle = core.Is<GlobalLoading>() || core.Is<TournamentLoading>() ? 0 : idle + length;
        // Looking costs more than the frame itself, so not every frame is looked at.
        if (frame > 8 && frame % 8 != 0 && framesDone == 0)
            continue;
        const auto now = Only(known, OnDevice());
        const auto isDone = now == wanted && idle > ((action.Chances + action.Prizes).isEmpty() && wanted != untouched ? 0 : 2);
        framesDone = isDone ? framesDone + 1 : 0;
        // The player has paid for a group, which may still be refused.
        if (framesDone > framesToKeep && action.After.value("group") > Shown().value("group"))
            break;
        if (framesDone > framesToKeep)
            return NoteOutcome(action, before);
        if (now == untouched && now != wanted && idle > 2) {
            _steps << "  in vain";
            if (mustSucceed)
                _faults << "refused for no reason";
            return;
        }
        if (idle > 8 && mustSucceed) {
            _faults << Differences(wanted, now, "after the action");
            return;
        }
        // Something may be paid for, but only delivered at the next start.
        if (idle > 8)
            break;
    }
    // With a full disk nothing is remembered, so the action could be half done.
    MakeRoom();
    _steps << (lastFrame < 0 ? "the game is ended" : QString("! the game is killed in frame %1").arg(lastFrame));
    _cutOff = {action, before};
    Start();
}

/// The device may just learn something from a back end, which couldn't be told from what the player does.
bool Simulation::MayHearNews() const
{
    const auto isQuiet = [this](BackEnds::Health playFab, BackEnds::Health nakama) { return _backEnds.Were(playFab, nakama); };
    return !_isInformed && !isQuiet(Down, Down) && (_secondsRunning < 15 || !(isQuiet(Well, Down) || isQuiet(Down, Well)));
}

/// The belongings that the action changes, and of which the device knows the truth.
QStringList Simulation::KnownThings(const PlayerAction& action, const Belongings& before) const
{
    auto things = action.After.keys();
    things.removeIf([&](const QString& thing) {
        return BackEnds::IsOnlyThere(thing) || (_isInformed && !_claims.IsRight(thing, before.value(thing)));
    });
    return things;
}

/// Notes what the action has brought, as the device shows it now. Belongings that only back ends show may still be on their way.
void Simulation::NoteOutcome(const PlayerAction& action, const Belongings& before)
{
    const auto now = Shown();
    const auto hasChanged = [&](const QString& thing) { return now.value(thing) != before.value(thing); };
    const auto hasAnyChanged = [&](const QStringList& kinds) {
        return std::ranges::any_of(now.keys(), [&](const auto& thing) { return hasChanged(thing) && IsAnyOf(kinds, thing); });
    };
    if (_isInformed && !action.Prizes.isEmpty() && hasAnyChanged(action.After.keys() + action.Chances) && !hasAnyChanged(action.Prizes))
        _faults << "the prize is missing";

    auto concerned = action.After.keys() + action.Chances + action.Prizes;
    if (action.After.contains("plus until"))
        concerned << stickerOfMembers;
    Belongings outcome;
    for (const auto& thing : now.keys()) {
        // The device didn't know the truth of this before, so its change can't be judged.
        if (IsAnyOf(concerned, thing) && _isInformed && !_claims.IsRight(thing, before.value(thing)))
            _claims.Reopen({thing});
        if (IsAnyOf(concerned, thing) && hasChanged(thing))
            outcome[thing] = now[thing];
    }
    const auto isDone
        = std::ranges::any_of(action.After.keys(), [&](const auto& thing) { return !BackEnds::IsOnlyThere(thing) && hasChanged(thing); });
    for (const auto& thing : action.After.keys())
        if (BackEnds::IsOnlyThere(thing) && isDone)
            outcome[thing] = action.After[thing];
    // What was given before is not given again.
    const auto isRepeated = std::ranges::any_of(
        outcome.keys(), [this](const auto& thing) { return !_isInformed && thing.startsWith("achievement ") && _claims.HasHad(thing); });
    if (_isInformed)
        _claims.Set(outcome);
    else if (!isRepeated)
        _claims.Note(before, outcome);
    // Who puts on again what every new player wears has chosen nothing, so he may get back what the account has.
    for (const auto* worn : {"worn title", "worn card back"})
        if (!_isInformed && outcome.contains(worn) && outcome[worn] == _firstThings.value(worn))
            _claims.Reopen({worn});
    // Of two records of the pass the better one counts, and may bring its points later.
    if (!_isInformed && std::ranges::any_of(concerned, Claims::IsOfPass))
        _claims.Reopen({"pass", "free ", "premium "});
    // The points of a quest that is met offline may come later.
    if (!_backEnds.Were(Well, Well) && std::ranges::any_of(concerned, Claims::IsOfPass))
        _claims.AllowMore("pass points");

    QStringList changes;
    for (const auto& [thing, value] : outcome.asKeyValueRange())
        changes << QString("%1 %2").arg(thing).arg(value);
    _steps << "  and has " + changes.join(", ");
}

// The judge

/// The device must show what it has heard, however the back ends are. If one of them works well, it must show everything.
void Simulation::Look()
{
    if (_cutOff || !_isInformed)
        return;
    _steps << "a look";
    Wait(30);
    const auto hasOne = _backEnds.Were(Well, Well) || _backEnds.Were(Well, Down) || _backEnds.Were(Down, Well);
    // Without any back end, a wrong clock ends what lasts until a date.
    if (hasOne || _daysAhead == 0)
        _faults << _claims.Judge(Shown(), hasOne);
}

/// Once all back ends work and everything has arrived, they and the device must hold the same, and it must be right.
void Simulation::Settle()
{
    _backEnds.ClearUp();
    // If a late write arrives now, the game only notices at the next login.
    const auto isAnyLate = _backEnds.IsAnyLate();
    _backEnds.LetAllArrive();
    // PlayFab adds up the ratings, so a late write changes them for good.
    if (isAnyLate)
        _claims.Reopen({"season rating", "weekly rating"});
    if (isAnyLate || (!_backEnds.Were(Well, Well) && (_dice.OneIn(2) || RunsOtherPass())))
        Start();
    const auto isLoggedIn = [] { return BackendService::IsPlayFabUp() && BackendService::IsNakamaUp() && core.Has<BP2>(); };
    for (int patience = 0; patience < 6 && !isLoggedIn(); ++patience)
        Wait(20);
    if (!isLoggedIn())
        return _faults.append("the line is back, and he isn't logged in");
    Wait(20);
    for (int patience = 0; patience < 3 && !FindGaps().isEmpty(); ++patience)
        Wait(20);
    _faults << FindGaps();
    const auto wasPlaying = _cutOff && std::ranges::any_of(_cutOff->first.After.keys(), BackEnds::IsOnlyThere);
    JudgeCutOff();
    _faults << _claims.Judge(Shown());
    // A stage of the tournament that was left may be counted as lost only at the next login.
    if (wasPlaying)
        _claims.Reopen({"tournament"});
    _isInformed = true;
    _hasEarnedUnheard = _isBackupUnsent = _isWrittenUnsent = false;
    if (!QFile::exists(FileOf("backup")))
        BackUp();
}

/// The action in which the game was killed must have been done wholly, or not at all.
void Simulation::JudgeCutOff()
{
    if (!_cutOff)
        return;
    auto [action, before] = *std::exchange(_cutOff, {});
    // A match that is left is lost.
    for (const auto& thing : action.After.keys())
        if (thing.startsWith("tournament") || thing == "online wins")
            action.After[thing] = Shown().value(thing);
    const auto now = Shown();
    auto done = _claims;
    done.Note(before, action.After);
    const auto isAll = [&](const Claims& claims) {
        return std::ranges::all_of(action.After.keys(), [&](const auto& thing) { return claims.IsRight(thing, now.value(thing)); });
    };
    if (!isAll(_claims) && !isAll(done))
        _faults << Differences(action.After, Only(action.After.keys(), now), "of what was cut off");
    _claims.Reopen(action.After.keys() + action.Chances + action.Prizes);
}

/// Without the server's time, a wrong clock may open the battle pass of another event.
bool Simulation::RunsOtherPass() const
{
    const auto today = PlayfabTimeService::GameTimeOf(server.Now()).DayOfYear();
    const auto* running = core.Find<BP2>();
    return running && running->eventName != BP2Service::EventOn(today, server.TitleSetup.Text("BP2")).eventName;
}

Belongings Simulation::Shown() const
{
    auto all = OnDevice();
    if (RunsOtherPass())
        all.removeIf([](std::pair<const QString&, int&> thing) { return Claims::IsOfPass(thing.first); });
    all.insert(_backEnds.OnlyThere());
    return all;
}

/// What the back end holds. It need not have been told what every new player has.
Belongings Simulation::KeptBy(BackEnds::Name which) const
{
    auto things = _firstThings;
    things.insert(_backEnds.KeptBy(which));
    things.remove("group");
    return things;
}

QStringList Simulation::GapsAt(BackEnds::Name which) const
{
    auto shown = Shown();
    shown.remove("group");
    return Differences(shown, KeptBy(which), which == BackEnds::PlayFab ? "at PlayFab" : "at Nakama");
}

QStringList Simulation::FindGaps() const
{
    return GapsAt(BackEnds::PlayFab) + GapsAt(BackEnds::Nakama);
}
