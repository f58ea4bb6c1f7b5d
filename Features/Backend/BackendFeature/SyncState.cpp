#include "Features/Backend/BackendFeature/SyncState.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Platform/Chance.h"

/// What one back end holds, as far as this installation knows.
struct RemoteRecord {
    /// What it has last told or confirmed; null until it has told.
    Json Values;
    /// What it would hold after each write that it has not answered.
    QList<Json> Pending;
    /// The revisions of such writes from earlier runs. One may still arrive, and set back what the back end holds.
    QList<Json> LateRevisions;

    // In this run

    bool HasReported = false;
    /// The runs that it names, such as "5012-7341". Only the user data tell them.
    QString Runs;
    /// It has answered everything since it was heard.
    bool IsUpToDate = false;
    /// What it lacks; nothing if that must be worked out anew.
    std::optional<Json> CachedMissingValues;
};

struct KindState {
    /// What the player has.
    Json Local;
    /// What earlier installations have left him, as far as this one knows, raised by `CoverLocalSpending`.
    Json Base;
    /// The `runId` and the `localAtStart` of this run and of those before it in which he has done anything, back to the last in which
    /// both back ends were heard.
    QList<Json> RunStarts;
    std::array<RemoteRecord, 2> Remotes;

    // In this run

    /// What the profile has in place of values that the preferences have lost. `Local` still has those, and the profile gets them back
    /// as soon as a back end has told anything.
    Json ValuesAfterLoss = Json::Object();
};

/// One memory for each `Kind`, in the same order.
struct SyncStates {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<KindState, std::size(SyncState::Kinds)>> value
        = std::make_shared<std::array<KindState, std::size(SyncState::Kinds)>>();
    /// Runs are told apart by a number that each draws.
    int RunNumber = static_cast<int>(Chance::Generator().bounded(1'000'000'000));
};

namespace SyncState {

namespace {

// Values

/// A missing number is as good as 0.
bool AreEquivalent(const Json& one, const Json& other)
{
    return one == other || (one.IsNull() && other == Json(0)) || (other.IsNull() && one == Json(0));
}

/// The back ends remove texts only. A number can at best become 0.
bool CanBeRemoved(const Json& value)
{
    return value.IsText();
}

/// The state after these changes, in which null removes a value.
Json WithChanges(Json snapshot, const Json& changes)
{
    for (const auto& [name, value] : changes.Members()) {
        if (value.IsNull())
            snapshot.Remove(name);
        else
            snapshot.Set(name, value);
    }
    return snapshot;
}

Json SyncedOnly(Json values)
{
    for (const auto& name : values.Names())
        if (!IsSynced(name))
            values.Remove(name);
    return values;
}

// On the disk

constexpr const char* preferenceKeys[] = {"RememberedUserData", "RememberedStatistics", "RememberedLooks"};

// The members of a run's start
constexpr auto runId = "Run", localAtStart = "Had";

KindState Load(Kind kind)
{
    const auto stored = Json::Read(Preferences::Text(preferenceKeys[int(kind)]).toUtf8());
    const auto loadRemote = [&](const QString& backend) {
        const auto& remote = stored[backend];
        return RemoteRecord{remote["There"], remote["Coming"].Items(), remote["Late"].Items()};
    };
    auto runStarts = stored["Starts"].Items();
    // Older versions stored none. Their runs have one name together, by which they are known if a backup of them comes back.
    if (stored.Has("Own") && !stored.Has("Starts"))
        runStarts << Json{{runId, "0"}};
    return {stored["Own"], stored["Base"], runStarts, {loadRemote("PlayFab"), loadRemote("Nakama")}};
}

KindState& StateOf(Kind kind)
{
    if (!core.Has<SyncStates>()) {
        auto& states = *core.Replace<SyncStates>().Get<SyncStates>().value;
        for (const auto each : Kinds)
            states[int(each)] = Load(each);
    }
    return (*core.Get<SyncStates>().value)[int(kind)];
}

RemoteRecord& RecordOf(Kind kind, MyCurrentBackend backend)
{
    return StateOf(kind).Remotes[backend == MyCurrentBackend::Nakama];
}

/// The runs that the back ends have to know, written like those that they name.
QString RememberedRuns()
{
    return Preferences::Text("RememberedRuns");
}

/// Of too many, the first are forgotten.
void SetRememberedRuns(const QString& runs)
{
    constexpr int maxRuns = 100;
    auto ids = runs.split('-', Qt::SkipEmptyParts);
    ids.removeDuplicates();
    Preferences::Set("RememberedRuns", ids.last(std::min<qsizetype>(ids.size(), maxRuns)).join('-'));
}

void RememberRunsOf(const QList<Json>& runStarts)
{
    auto runs = RememberedRuns();
    for (const auto& start : runStarts)
        runs += '-' + start[runId].Text();
    SetRememberedRuns(runs);
}

void Save(Kind kind)
{
    auto& state = StateOf(kind);
    auto& [playFab, nakama] = state.Remotes;
    playFab.CachedMissingValues.reset();
    nakama.CachedMissingValues.reset();
    const auto haveBothReported = playFab.HasReported && nakama.HasReported;
    const auto runStarts = haveBothReported ? QList<Json>() : state.RunStarts;
    // What was done since then is sent later. Should these preferences come back after that, the back ends have to know the runs.
    const auto hasChangedSinceStart = !runStarts.isEmpty() && state.Local != runStarts.first()[localAtStart];
    if (hasChangedSinceStart)
        RememberRunsOf(runStarts);
    const auto toJson = [](const RemoteRecord& record) {
        return Json{{"There", record.Values}, {"Coming", Json::Array(record.Pending)}, {"Late", Json::Array(record.LateRevisions)}};
    };
    const Json stored{{"Own", state.Local}, {"Base", state.Base}, {"Starts", Json::Array(runStarts)}, {"PlayFab", toJson(playFab)},
        {"Nakama", toJson(nakama)}};
    Preferences::Set(preferenceKeys[int(kind)], stored.WriteText());
}

// Revisions

/// The revisions of an account that holds nothing, of a new player, and of an account that only old versions of the game have
/// written.
constexpr int emptyAccountRevision = -1, newPlayerRevision = 0, oldVersionRevision = 1;

/// A revision ends with these digits of the run in which it was made.
constexpr int runNumberLimit = 1000;

/// The user data change so often that within some years 32 bits are too few.
qint64 RevisionOf(const Json& snapshot)
{
    if (snapshot.Names().isEmpty())
        return emptyAccountRevision;
    return snapshot[RevisionKey].IsNull() ? oldVersionRevision : snapshot[RevisionKey].Long();
}

/// Returns this run's digits. They differ from those of the last run: if a backup has come back, the run that made it may have gone on.
int RunDigits(const QList<Json>& runStarts)
{
    const auto lastDigits = runStarts.isEmpty() ? 0 : RevisionOf(runStarts.last()[localAtStart]) % runNumberLimit;
    const auto digits = core.Get<SyncStates>().RunNumber % (runNumberLimit - 1);
    return digits < lastDigits ? digits : digits + 1;
}

/// The state with the revision that comes next: 57123 stands for the 57th change, made in run 123.
Json WithNextRevision(Kind kind, Json snapshot)
{
    // The back ends have no place for a revision beside the name and the looks.
    if (kind == Kind::Looks)
        return snapshot;
    const auto& state = StateOf(kind);
    const auto changeNumber = RevisionOf(state.Local) / runNumberLimit + 1;
    const auto revision = changeNumber * runNumberLimit + RunDigits(state.RunStarts);
    return snapshot.Set(RevisionKey, kind == Kind::UserData ? Json(QString::number(revision)) : Json(revision));
}

// What the player has

/// Where the profile differs from what is remembered.
Json ProfileChanges(Kind kind)
{
    auto changes = Json::Object();
    const auto lastProfile = WithChanges(StateOf(kind).Local, StateOf(kind).ValuesAfterLoss);
    for (const auto& [name, value] : syncHooks.ProfileValues(kind, lastProfile).Members())
        if (!AreEquivalent(lastProfile[name], value))
            changes.Set(name, value);
    return changes;
}

/// A new player begins with what the profile says. If the game was updated from a version without this memory, he is not new, and
/// nobody knows what he began with.
void StartFromProfile(Kind kind)
{
    auto& state = StateOf(kind);
    state.Local = syncHooks.ProfileValues(kind, {}).Set(RevisionKey, newPlayerRevision);
    const auto isUpdatedGame = Preferences::Has("Credit");
    state.Base = isUpdatedGame ? Json{{RevisionKey, newPlayerRevision}} : state.Local;
    state.Local = WithNextRevision(kind, state.Local);
}

/// The profile lacks what the preferences have lost. A value that is new to the memory is no loss: an older version of the game didn't
/// remember it.
void NoteLostValues(Kind kind)
{
    auto& state = StateOf(kind);
    for (const auto& [name, value] : ProfileChanges(kind).Members()) {
        if (state.Local.Has(name)) {
            state.ValuesAfterLoss.Set(name, value);
        } else {
            state.Local.Set(name, value);
            state.Base.Set(name, value);
        }
    }
}

/// What the player has and `remote` has not.
Json FindMissingValues(Kind kind, const Json& remote)
{
    const auto& local = StateOf(kind).Local;
    auto missing = Json::Object();
    for (const auto& name : WithChanges(remote, local).Names()) {
        const auto mustBecomeZero = !local.Has(name) && !CanBeRemoved(remote[name]);
        const auto wanted = mustBecomeZero ? Json(0) : local[name];
        if (wanted != remote[name])
            missing.Set(name, wanted);
    }
    if (kind == Kind::Looks)
        missing.Remove(RevisionKey);
    return missing;
}

// What a back end tells

/// The values that differ from those in all known states. Null stands for one that is gone.
Json RemoteChanges(const Json& remote, const QList<Json>& knownSnapshots)
{
    auto changes = Json::Object();
    for (const auto& name : WithChanges(knownSnapshots.first(), remote).Names()) {
        const auto hasSameValue = [&](const Json& snapshot) { return AreEquivalent(snapshot[name], remote[name]); };
        if (name != RevisionKey && std::ranges::none_of(knownSnapshots, hasSameValue))
            changes.Set(name, remote[name]);
    }
    return changes;
}

/// A number that is missing in the base is 0, unless the base has only a revision: then nothing is known of it.
Json BaseValue(const Json& base, const QString& name)
{
    const auto hasOnlyRevision = base.Names().size() < 2;
    return base.Has(name) || hasOnlyRevision ? base[name] : Json(0);
}

/// Adds up what the player has done here since `base` and what is new at the back end. If he had 1000 coins and has won 50, and
/// the back end tells 3000, he has 3050.
Json Merge(Json local, const Json& base, const Json& remoteChanges)
{
    for (const auto& [name, remote] : remoteChanges.Members()) {
        const auto hasLocalChange = !AreEquivalent(local[name], base[name]);
        if (remote.IsNull()) {
            if (!hasLocalChange && CanBeRemoved(local[name]))
                local.Remove(name);
        } else if (hasLocalChange) {
            local.Set(name, syncHooks.MergeValue(remote, name, BaseValue(base, name), local[name]));
        } else {
            local.Set(name, remote);
        }
    }
    return local;
}

/// The base that a back end's word makes: what it tells, but no number below what the player has spent here. Say he has spent 400 of
/// 500 coins, and the back end tells 300: he has none left. If the other one then tells 2000, he must have 1600 left. What he has
/// spent is the base less what he has, so the base has to be 400.
Json CoverLocalSpending(Json remote, const Json& base, const Json& local)
{
    for (const auto& [name, value] : remote.Members()) {
        const auto isCount = !value.IsText() || name == "OwnedLootBoxes";
        const auto spent = base[name].Long() - local[name].Long();
        const auto coversSpending = value.Long() >= spent;
        if (isCount && !coversSpending)
            remote.Set(name, value.IsText() ? Json(QString::number(spent)) : Json(spent));
    }
    return remote;
}

/// The studio has changed what was `base` at the back end. Values that it forces count whatever the player has.
MergeResult MergeStudioChanges(Kind kind, const Json& remote, const Json& base, const QList<Json>& knownSnapshots)
{
    auto& state = StateOf(kind);
    const auto changes = RemoteChanges(remote, knownSnapshots + QList{state.Local});
    if (changes.Names().isEmpty())
        return MergeResult::Unchanged;
    // He has not done that here, so the other back end's word isn't added to it.
    for (auto& start : state.RunStarts)
        start.Set(localAtStart, Merge(start[localAtStart], base, changes));
    const auto isForced = changes.Has("ForceStats");
    const auto merged = isForced ? WithChanges(state.Local, remote) : Merge(state.Local, base, changes);
    state.Local = WithNextRevision(kind, merged);
    return isForced ? MergeResult::Forced : MergeResult::Changed;
}

/// What is told becomes the new base, and what the player has done here since `base` comes on top.
MergeResult RebaseLocal(Kind kind, const Json& remote, const Json& base)
{
    auto& state = StateOf(kind);
    const auto oldLocal = state.Local;
    state.Base = CoverLocalSpending(remote, base, oldLocal);
    state.Local = Merge(oldLocal, base, RemoteChanges(remote, {base}));
    syncHooks.RevokeDoubleRewards(remote, base, oldLocal);
    if (RevisionOf(remote) > RevisionOf(state.Local))
        state.Local.Set(RevisionKey, remote[RevisionKey]);
    const auto hasMoreThanRemote = !FindMissingValues(kind, remote).Names().isEmpty();
    if (hasMoreThanRemote)
        state.Local = WithNextRevision(kind, state.Local);
    return state.Local == oldLocal ? MergeResult::Unchanged : MergeResult::Changed;
}

/// The base, as it counts for this back end. The debts in it (see `CoverLocalSpending`) are for the one that has yet to tell; of one that
/// has, its own word counts. If either holds the very base, there are no debts, and the other has only missed something.
Json BaseFor(Kind kind, MyCurrentBackend backend)
{
    const auto& state = StateOf(kind);
    const auto& remote = RecordOf(kind, backend).Values;
    const auto hasNoDebts = std::ranges::count(state.Remotes, state.Base, &RemoteRecord::Values) > 0;
    const auto isBaseFromHere = RevisionOf(remote) == RevisionOf(state.Base);
    return isBaseFromHere && !hasNoDebts ? remote : state.Base;
}

/// Former states here that the back end knows, as it tells this revision: all that was done until then has arrived there.
QList<Json> SnapshotsKnownTo(Kind kind, MyCurrentBackend backend, qint64 revision)
{
    const auto& starts = StateOf(kind).RunStarts;
    const auto& remote = RecordOf(kind, backend).Values;
    const auto remoteRuns = RecordOf(Kind::UserData, backend).Runs.split('-');
    QList known{remote, starts.first()[localAtStart]};
    for (qsizetype run = 0; run + 1 < starts.size(); ++run) {
        const auto& localAfterRun = starts[run + 1][localAtStart];
        // A back end that has never been heard here can't know what was done here, even if the numbers are the same.
        const auto hasItsRevision = !remote.IsNull() && RevisionOf(localAfterRun) == revision;
        const auto hasReceivedRun = remoteRuns.contains(starts[run][runId].Text());
        if (hasItsRevision || hasReceivedRun)
            known << localAfterRun;
    }
    return known;
}

/// The last state here that the back end knows, before both went on. Say the player had 1000 coins, won 50 in one run and 20 in the next,
/// and the back end names the first of these runs: then he had 1050, and only the 20 come on top of its word.
Json FindCommonBase(Kind kind, MyCurrentBackend backend, qint64 remoteRevision)
{
    auto base = BaseFor(kind, backend);
    for (const auto& snapshot : SnapshotsKnownTo(kind, backend, remoteRevision)) {
        const auto revision = RevisionOf(snapshot);
        if (revision > RevisionOf(base) && revision <= remoteRevision)
            base = snapshot;
    }
    return base;
}

/// Finds out whose word it is. The numbers are those of the three cases in the header.
MergeResult MergeByRevision(Kind kind, MyCurrentBackend backend, const Json& remote)
{
    const auto& base = StateOf(kind).Base;
    const auto& record = RecordOf(kind, backend);
    // A new account gets its first write in several parts, and the revision may come with the last.
    const auto isPartOfFirstWrite = record.Values == Json::Object() && remote[RevisionKey].IsNull();
    const auto revision = isPartOfFirstWrite ? emptyAccountRevision : RevisionOf(remote);

    // 1. It is known, but for what the studio has changed.
    const auto knownSnapshots = QList{record.Values} + record.Pending;
    const auto sameRevision = std::ranges::find(knownSnapshots, revision, RevisionOf);
    if (sameRevision != knownSnapshots.end())
        return MergeStudioChanges(kind, remote, *sameRevision, knownSnapshots);
    // If only old versions of the game have written to both accounts, neither has a revision. Either may have missed something then,
    // and nobody knows what they held before.
    const auto knownBase = revision == oldVersionRevision ? Json() : base;
    const auto baseRevision = RevisionOf(base);
    if (backend == MyCurrentBackend::Playfab && revision == baseRevision)
        return MergeStudioChanges(kind, remote, knownBase, {base});
    // 2. The player has gone on further.
    const auto isLateWrite = record.LateRevisions.contains(revision);
    if (revision > baseRevision && !isLateWrite)
        return RebaseLocal(kind, remote, FindCommonBase(kind, backend, revision));
    // 3. It is outdated.
    return MergeResult::Unchanged;
}

/// Skips the revisions of writes that were given up, as they may be stored all the same.
void SkipRevisionsOf(Kind kind, const QList<Json>& snapshots)
{
    auto& local = StateOf(kind).Local;
    for (const auto& snapshot : snapshots)
        if (snapshot[RevisionKey].Long() > local[RevisionKey].Long())
            local = WithNextRevision(kind, local.Set(RevisionKey, snapshot[RevisionKey]));
}

/// From the first word in a run on, the unanswered writes of earlier runs count as late.
void MarkPendingAsLate(RemoteRecord& record)
{
    constexpr int maxLateRevisions = 20;
    for (const auto& snapshot : record.Pending)
        record.LateRevisions << RevisionOf(snapshot);
    record.Pending.clear();
    record.LateRevisions = record.LateRevisions.last(std::min<qsizetype>(record.LateRevisions.size(), maxLateRevisions));
}

/// Notes what the player has at the start of this run.
void AddRunStart(Kind kind)
{
    constexpr int maxRunStarts = 10;
    const auto& local = StateOf(kind).Local;
    auto& starts = StateOf(kind).RunStarts;
    // If the account has gone on after the disk was full, it has all that the preferences hold.
    if (Preferences::HaveLostChanges())
        starts.clear();
    // If the last run has changed nothing, it need not be known.
    const auto hasLastRunChangedNothing = !starts.isEmpty() && starts.last()[localAtStart] == local;
    if (hasLastRunChangedNothing)
        starts.removeLast();
    // Of too many, the first two runs become one: a back end that knows the second one also knows the first.
    if (starts.size() == maxRunStarts) {
        const auto first = starts.takeFirst();
        starts.first().Set(localAtStart, first[localAtStart]);
    }
    starts << Json{{runId, QString::number(core.Get<SyncStates>().RunNumber)}, {localAtStart, local}};
}

/// Where the profile has lost a value, adds only what has changed since then to the remembered value.
Json AddToLostValues(Kind kind, Json profileChanges)
{
    auto& state = StateOf(kind);
    for (const auto& [name, value] : profileChanges.Members()) {
        if (!state.ValuesAfterLoss.Has(name))
            continue;
        profileChanges.Set(name, syncHooks.MergeValue(state.Local[name], name, state.ValuesAfterLoss[name], value));
        state.ValuesAfterLoss.Set(name, value);
    }
    return profileChanges;
}

} // namespace

bool IsSynced(const QString& name)
{
    return !AdminCommandKeys.contains(name) && name != TimeOnlineKey && name != RunsKey && name != "MutedMark" && name != "ForceStat";
}

Json LocalValues(Kind kind)
{
    return StateOf(kind).Local;
}

void ChangeLocal(Kind kind, const Json& changes)
{
    auto& local = StateOf(kind).Local;
    const auto changed = WithChanges(local, SyncedOnly(changes));
    if (changed == local)
        return;
    local = WithNextRevision(kind, changed);
    Save(kind);
}

void ReadProfileChanges()
{
    for (const auto kind : Kinds)
        ChangeLocal(kind, AddToLostValues(kind, ProfileChanges(kind)));
}

void StartRun()
{
    for (const auto kind : Kinds) {
        if (StateOf(kind).Local.Names().isEmpty())
            StartFromProfile(kind);
        else
            NoteLostValues(kind);
        AddRunStart(kind);
        Save(kind);
    }
}

void PreserveDuring(const std::function<void()>& deletion)
{
    ReadProfileChanges();
    const auto runs = RememberedRuns();
    deletion();
    SetRememberedRuns(runs);
    for (const auto kind : Kinds) {
        NoteLostValues(kind);
        Save(kind);
    }
}

MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues)
{
    const auto remote = SyncedOnly(allValues);
    auto& record = RecordOf(kind, backend);
    if (kind == Kind::UserData) {
        record.Runs = allValues[RunsKey].Text();
        SetRememberedRuns(record.Runs + '-' + RememberedRuns());
    }
    const auto result = MergeByRevision(kind, backend, remote);
    SkipRevisionsOf(kind, record.Pending);
    if (!record.HasReported)
        MarkPendingAsLate(record);
    record.HasReported = true;
    record.Values = remote;
    record.IsUpToDate = true;
    Save(kind);
    auto& valuesAfterLoss = StateOf(kind).ValuesAfterLoss;
    const auto mustRestoreProfile = !valuesAfterLoss.Names().isEmpty();
    valuesAfterLoss = Json::Object();
    return result == MergeResult::Unchanged && mustRestoreProfile ? MergeResult::Changed : result;
}

bool HasReported(Kind kind, MyCurrentBackend backend)
{
    return RecordOf(kind, backend).HasReported;
}

bool NeedsRunsToMerge(Kind kind)
{
    return StateOf(kind).RunStarts.size() > 1;
}

QString MissingRuns(MyCurrentBackend backend)
{
    const auto runs = RememberedRuns();
    return runs == RecordOf(Kind::UserData, backend).Runs ? QString() : runs;
}

const Json& MissingValues(Kind kind, MyCurrentBackend backend)
{
    auto& record = RecordOf(kind, backend);
    if (!record.CachedMissingValues)
        record.CachedMissingValues = record.Values.IsNull() ? Json::Object() : FindMissingValues(kind, record.Values);
    return *record.CachedMissingValues;
}

Json MissingValuesWith(Kind kind, MyCurrentBackend backend, const Json& offered)
{
    auto values = MissingValues(kind, backend);
    for (const auto& [name, value] : offered.Members())
        values.Set(name, value);
    const auto wouldChangeLocal = WithChanges(LocalValues(kind), SyncedOnly(offered)) != LocalValues(kind);
    return wouldChangeLocal ? WithNextRevision(kind, values) : values;
}

Json RemoteValues(Kind kind, MyCurrentBackend backend)
{
    return RecordOf(kind, backend).Values;
}

bool NeedsFetch(Kind kind, MyCurrentBackend backend)
{
    return !RecordOf(kind, backend).IsUpToDate;
}

void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values)
{
    constexpr int maxCopies = 2;
    auto& record = RecordOf(kind, backend);
    const auto valuesAfterWrite = WithChanges(record.Values, SyncedOnly(values));
    // A write may be repeated for hours, but is noted twice at most: once for the one that will be taken, and once for all that may
    // arrive later.
    if (record.Pending.count(valuesAfterWrite) < maxCopies)
        record.Pending << valuesAfterWrite;
    record.IsUpToDate = false;
    Save(kind);
}

void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& record = RecordOf(kind, backend);
    if (values.Has(RunsKey))
        record.Runs = values[RunsKey].Text();
    record.Values = WithChanges(record.Values, SyncedOnly(values));
    record.Pending.removeOne(record.Values);
    record.IsUpToDate = true;
    Save(kind);
}

} // namespace SyncState
