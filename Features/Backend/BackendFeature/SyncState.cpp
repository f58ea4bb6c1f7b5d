#include "Features/Backend/BackendFeature/SyncState.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Platform/Chance.h"

struct RemoteRecord {
    /// The values that it last reported or confirmed, or null before the first report.
    Json LastKnown;
    /// Its values after each write without a result.
    QList<Json> PendingWrites;
    /// The revisions of such writes from earlier runs. One may still arrive, and restore old values.
    QList<Json> LateRevisions;

    // In this run

    bool HasReported = false;
    /// The runs that it names, such as "5012-7341". They are in the user data only.
    QString ReceivedRuns;
    /// It has reported in this run, and no write is without a result.
    bool IsUpToDate = false;
    std::optional<Json> CachedMissingValues;
};

struct KindState {
    Json Local;
    /// The values that earlier installations have left, raised by `RaiseAmountsToLocalSpending`.
    Json Base;
    /// The `runId` and the `localAtStart` of this run and of earlier ones with changes, back to the last in which both back ends have
    /// reported.
    QList<Json> RunStarts;
    std::array<RemoteRecord, 2> Remotes;

    // In this run

    /// The profile's values in place of those that the preferences have lost. `Local` still has the intact ones, and the profile gets
    /// them back after the next merge.
    Json DamagedValues = Json::Object();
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

RemoteRecord& RemoteOf(Kind kind, MyCurrentBackend backend)
{
    return StateOf(kind).Remotes[backend == MyCurrentBackend::Nakama];
}

QString RememberedRuns()
{
    return Preferences::Text("RememberedRuns");
}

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
    const auto neededRunStarts = haveBothReported ? QList<Json>() : state.RunStarts;
    // What was done since then is sent later. Should these preferences come back after that, the back ends have to know the runs.
    const auto hasChangedSinceStart = !neededRunStarts.isEmpty() && state.Local != neededRunStarts.first()[localAtStart];
    if (hasChangedSinceStart)
        RememberRunsOf(neededRunStarts);
    const auto toJson = [](const RemoteRecord& record) {
        return Json{
            {"There", record.LastKnown}, {"Coming", Json::Array(record.PendingWrites)}, {"Late", Json::Array(record.LateRevisions)}};
    };
    const Json stored{{"Own", state.Local}, {"Base", state.Base}, {"Starts", Json::Array(neededRunStarts)}, {"PlayFab", toJson(playFab)},
        {"Nakama", toJson(nakama)}};
    Preferences::Set(preferenceKeys[int(kind)], stored.WriteText());
}

// Revisions

/// The last one stands for an account that only old versions of the game have written.
constexpr int emptyAccountRevision = -1, newPlayerRevision = 0, oldVersionRevision = 1;

/// The last three digits of a revision name the run in which it was made.
constexpr int revisionsPerChange = 1000;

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
    const auto lastDigits = runStarts.isEmpty() ? 0 : RevisionOf(runStarts.last()[localAtStart]) % revisionsPerChange;
    const auto digits = core.Get<SyncStates>().RunNumber % (revisionsPerChange - 1);
    return digits < lastDigits ? digits : digits + 1;
}

/// The state with the revision that comes next: 57123 stands for the 57th change, made in run 123.
Json WithNextRevision(Kind kind, Json snapshot)
{
    const auto canBackendsStoreRevision = kind != Kind::Looks;
    if (!canBackendsStoreRevision)
        return snapshot;
    const auto& state = StateOf(kind);
    const auto lastChangeNumber = RevisionOf(state.Local) / revisionsPerChange;
    const auto revision = (lastChangeNumber + 1) * revisionsPerChange + RunDigits(state.RunStarts);
    return snapshot.Set(RevisionKey, kind == Kind::UserData ? Json(QString::number(revision)) : Json(revision));
}

// The profile

Json ProfileChanges(Kind kind)
{
    auto changes = Json::Object();
    const auto lastReadProfile = WithChanges(StateOf(kind).Local, StateOf(kind).DamagedValues);
    for (const auto& [name, currentValue] : syncHooks.ProfileValues(kind, lastReadProfile).Members())
        if (!AreEquivalent(lastReadProfile[name], currentValue))
            changes.Set(name, currentValue);
    return changes;
}

/// Makes the profile the base. After an update from a version without synchronisation the base is unknown.
void StartFromProfile(Kind kind)
{
    auto& state = StateOf(kind);
    state.Local = syncHooks.ProfileValues(kind, {}).Set(RevisionKey, newPlayerRevision);
    const auto isUpdatedGame = Preferences::Has("Credit");
    state.Base = isUpdatedGame ? Json{{RevisionKey, newPlayerRevision}} : state.Local;
    state.Local = WithNextRevision(kind, state.Local);
}

void FindDamagedValues(Kind kind)
{
    auto& state = StateOf(kind);
    for (const auto& [name, value] : ProfileChanges(kind).Members()) {
        const auto wasSyncedBefore = state.Local.Has(name);
        if (wasSyncedBefore) {
            state.DamagedValues.Set(name, value);
        } else {
            state.Local.Set(name, value);
            state.Base.Set(name, value);
        }
    }
}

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

// Merging

/// Returns the remote values that differ from the base, and null for each removed one.
Json ChangesBetween(const Json& base, const Json& remote)
{
    auto changes = Json::Object();
    for (const auto& name : WithChanges(base, remote).Names())
        if (name != RevisionKey && !AreEquivalent(base[name], remote[name]))
            changes.Set(name, remote[name]);
    return changes;
}

/// A number that is missing in the base is 0, unless the base has only a revision: then its values are unknown.
Json BaseValue(const Json& base, const QString& name)
{
    const auto hasOnlyRevision = base.Names().size() < 2;
    return base.Has(name) || hasOnlyRevision ? base[name] : Json(0);
}

/// If the base has 1000 coins, `local` 1050 and the back end 3000, the result is 3050.
Json Merge(Json local, const Json& base, const Json& remoteChanges)
{
    for (const auto& [name, remote] : remoteChanges.Members()) {
        const auto hasLocalChange = !AreEquivalent(local[name], base[name]);
        const auto isRemovedRemotely = remote.IsNull();
        if (!isRemovedRemotely)
            local.Set(name, hasLocalChange ? syncHooks.MergeValue(name, remote, BaseValue(base, name), local[name]) : remote);
        else if (!hasLocalChange && CanBeRemoved(local[name]))
            local.Remove(name);
    }
    return local;
}

/// Returns the remote values as the new base, but no amount in it is less than the player has spent here. Say he has spent 400 of 500
/// coins, and the back end reports 300: he has none left. If the other back end then reports 2000, he must have 1600 left. The amount
/// spent is the base minus the local value, so the base has to be 400.
Json RaiseAmountsToLocalSpending(Json remote, const Json& base, const Json& local)
{
    for (const auto& [name, value] : remote.Members()) {
        const auto isAmount = !value.IsText() || name == "OwnedLootBoxes";
        const auto spent = base[name].Long() - local[name].Long();
        if (isAmount && value.Long() < spent)
            remote.Set(name, value.IsText() ? Json(QString::number(spent)) : Json(spent));
    }
    return remote;
}

MergeResult MergeStudioChanges(Kind kind, const Json& remote, const Json& base, const QList<Json>& knownSnapshots)
{
    auto& state = StateOf(kind);
    auto studioChanges = ChangesBetween(knownSnapshots.first(), remote);
    for (const auto& valuesFromHere : knownSnapshots + QList{state.Local})
        for (const auto& name : studioChanges.Names())
            if (AreEquivalent(valuesFromHere[name], remote[name]))
                studioChanges.Remove(name);
    if (studioChanges.Names().isEmpty())
        return MergeResult::Unchanged;
    const auto excludeFromLocalChanges
        = [&](Json& runStart) { runStart.Set(localAtStart, Merge(runStart[localAtStart], base, studioChanges)); };
    std::ranges::for_each(state.RunStarts, excludeFromLocalChanges);
    const auto isForced = studioChanges.Has("ForceStats");
    const auto merged = isForced ? WithChanges(state.Local, remote) : Merge(state.Local, base, studioChanges);
    state.Local = WithNextRevision(kind, merged);
    return isForced ? MergeResult::Forced : MergeResult::Changed;
}

/// Makes the remote values the new base, and adds what the player has done here since the common base.
MergeResult RebaseLocal(Kind kind, const Json& remote, const Json& commonBase)
{
    auto& state = StateOf(kind);
    const auto oldLocal = state.Local;
    state.Base = RaiseAmountsToLocalSpending(remote, commonBase, oldLocal);
    state.Local = Merge(oldLocal, commonBase, ChangesBetween(commonBase, remote));
    syncHooks.RevokeDoubleRewards(remote, commonBase, oldLocal);
    if (RevisionOf(remote) > RevisionOf(state.Local))
        state.Local.Set(RevisionKey, remote[RevisionKey]);
    const auto hasMoreThanRemote = !FindMissingValues(kind, remote).Names().isEmpty();
    if (hasMoreThanRemote)
        state.Local = WithNextRevision(kind, state.Local);
    return state.Local == oldLocal ? MergeResult::Unchanged : MergeResult::Changed;
}

/// Returns the base. If it came from this back end, and `RaiseAmountsToLocalSpending` has raised it, returns the original values: the
/// raised ones are for the other back end.
Json BaseFor(Kind kind, MyCurrentBackend backend)
{
    const auto& state = StateOf(kind);
    const auto& remote = RemoteOf(kind, backend).LastKnown;
    const auto isBaseRaised = std::ranges::count(state.Remotes, state.Base, &RemoteRecord::LastKnown) == 0;
    const auto isBaseFromBackend = RevisionOf(remote) == RevisionOf(state.Base);
    return isBaseFromBackend && isBaseRaised ? remote : state.Base;
}

/// Returns former local values that had all arrived at the back end when it got this revision.
QList<Json> SnapshotsReceivedBy(Kind kind, MyCurrentBackend backend, qint64 revision)
{
    const auto& starts = StateOf(kind).RunStarts;
    const auto& lastReport = RemoteOf(kind, backend).LastKnown;
    const auto receivedRuns = RemoteOf(Kind::UserData, backend).ReceivedRuns.split('-');
    QList snapshots{lastReport, starts.first()[localAtStart]};
    for (qsizetype run = 0; run + 1 < starts.size(); ++run) {
        const auto& localAfterRun = starts[run + 1][localAtStart];
        // Before its first report to this installation, an equal revision is a coincidence.
        const auto isSameRevision = !lastReport.IsNull() && RevisionOf(localAfterRun) == revision;
        const auto hasReceivedRun = receivedRuns.contains(starts[run][runId].Text());
        if (isSameRevision || hasReceivedRun)
            snapshots << localAfterRun;
    }
    return snapshots;
}

/// Returns the last local values that the back end has received. Say the player had 1000 coins, won 50 in one run and 20 in the next, and
/// the back end names the first run: the common base is 1050, and only the 20 are a local change.
Json FindCommonBase(Kind kind, MyCurrentBackend backend, qint64 remoteRevision)
{
    auto base = BaseFor(kind, backend);
    for (const auto& snapshot : SnapshotsReceivedBy(kind, backend, remoteRevision)) {
        const auto revision = RevisionOf(snapshot);
        if (revision > RevisionOf(base) && revision <= remoteRevision)
            base = snapshot;
    }
    return base;
}

/// Merges a back end's values by the three cases in the header.
MergeResult MergeByRevision(Kind kind, MyCurrentBackend backend, const Json& remote)
{
    const auto& base = StateOf(kind).Base;
    const auto& record = RemoteOf(kind, backend);
    // A new account gets its first write in several parts, and the revision may come with the last.
    const auto isPartOfFirstWrite = record.LastKnown == Json::Object() && remote[RevisionKey].IsNull();
    const auto remoteRevision = isPartOfFirstWrite ? emptyAccountRevision : RevisionOf(remote);

    const auto knownSnapshots = QList{record.LastKnown} + record.PendingWrites;
    const auto lastSynced = std::ranges::find(knownSnapshots, remoteRevision, RevisionOf);
    const auto canOnlyStudioHaveChangedIt = lastSynced != knownSnapshots.end();
    if (canOnlyStudioHaveChangedIt)
        return MergeStudioChanges(kind, remote, *lastSynced, knownSnapshots);
    const auto canStudioHaveChangedBase = remoteRevision == RevisionOf(base) && backend == MyCurrentBackend::Playfab;
    if (canStudioHaveChangedBase) {
        // Accounts from old versions have no revision, so equal ones may still hold different values.
        const auto isBaseCertain = remoteRevision != oldVersionRevision;
        const Json unknownBase;
        return MergeStudioChanges(kind, remote, isBaseCertain ? base : unknownBase, {base});
    }
    const auto isOutdated = remoteRevision <= RevisionOf(base) || record.LateRevisions.contains(remoteRevision);
    if (isOutdated)
        return MergeResult::Unchanged;
    return RebaseLocal(kind, remote, FindCommonBase(kind, backend, remoteRevision));
}

/// Skips the revisions of writes that were given up, as they may be stored all the same.
void RaiseLocalRevisionAbove(Kind kind, const QList<Json>& snapshots)
{
    auto& local = StateOf(kind).Local;
    for (const auto& snapshot : snapshots)
        if (snapshot[RevisionKey].Long() > local[RevisionKey].Long())
            local = WithNextRevision(kind, local.Set(RevisionKey, snapshot[RevisionKey]));
}

void MarkWritesOfEarlierRunsAsLate(RemoteRecord& record)
{
    constexpr int maxLateRevisions = 20;
    for (const auto& snapshot : record.PendingWrites)
        record.LateRevisions << RevisionOf(snapshot);
    record.PendingWrites.clear();
    record.LateRevisions = record.LateRevisions.last(std::min<qsizetype>(record.LateRevisions.size(), maxLateRevisions));
}

/// A back end that knows the second one also knows the first.
void CombineFirstTwoRuns(QList<Json>& runStarts)
{
    const auto first = runStarts.takeFirst();
    runStarts.first().Set(localAtStart, first[localAtStart]);
}

void AddRunStart(Kind kind)
{
    constexpr int maxRunStarts = 10;
    const auto& local = StateOf(kind).Local;
    auto& starts = StateOf(kind).RunStarts;
    // If the account has gone on after the disk was full, it has all that the preferences hold.
    const auto haveBackendsNewerValues = Preferences::HaveLostChanges();
    if (haveBackendsNewerValues)
        starts.clear();
    const auto hasLastRunChangedNothing = !starts.isEmpty() && starts.last()[localAtStart] == local;
    if (hasLastRunChangedNothing)
        starts.removeLast();
    if (starts.size() == maxRunStarts)
        CombineFirstTwoRuns(starts);
    starts << Json{{runId, QString::number(core.Get<SyncStates>().RunNumber)}, {localAtStart, local}};
}

/// Replaces changes of damaged values: what has changed since the damage is merged into the intact value.
Json RepairDamagedValues(Kind kind, Json profileChanges)
{
    auto& state = StateOf(kind);
    for (const auto& [name, currentProfileValue] : profileChanges.Members()) {
        if (!state.DamagedValues.Has(name))
            continue;
        const auto valueBeforeDamage = state.Local[name], valueAfterDamage = state.DamagedValues[name];
        profileChanges.Set(name, syncHooks.MergeValue(name, valueBeforeDamage, valueAfterDamage, currentProfileValue));
        state.DamagedValues.Set(name, currentProfileValue);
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
        ChangeLocal(kind, RepairDamagedValues(kind, ProfileChanges(kind)));
}

void StartRun()
{
    for (const auto kind : Kinds) {
        if (StateOf(kind).Local.Names().isEmpty())
            StartFromProfile(kind);
        else
            FindDamagedValues(kind);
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
        FindDamagedValues(kind);
        Save(kind);
    }
}

MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues)
{
    const auto remote = SyncedOnly(allValues);
    auto& record = RemoteOf(kind, backend);
    if (kind == Kind::UserData) {
        record.ReceivedRuns = allValues[RunsKey].Text();
        SetRememberedRuns(record.ReceivedRuns + '-' + RememberedRuns());
    }
    const auto result = MergeByRevision(kind, backend, remote);
    RaiseLocalRevisionAbove(kind, record.PendingWrites);
    if (!record.HasReported)
        MarkWritesOfEarlierRunsAsLate(record);
    record.HasReported = true;
    record.LastKnown = remote;
    record.IsUpToDate = true;
    Save(kind);
    const auto damagedValues = std::exchange(StateOf(kind).DamagedValues, Json::Object());
    const auto mustRestoreProfile = !damagedValues.Names().isEmpty();
    return mustRestoreProfile && result == MergeResult::Unchanged ? MergeResult::Changed : result;
}

bool HasReported(Kind kind, MyCurrentBackend backend)
{
    return RemoteOf(kind, backend).HasReported;
}

bool NeedsRunsToMerge(Kind kind)
{
    return StateOf(kind).RunStarts.size() > 1;
}

QString MissingRuns(MyCurrentBackend backend)
{
    const auto runs = RememberedRuns();
    return runs == RemoteOf(Kind::UserData, backend).ReceivedRuns ? QString() : runs;
}

const Json& MissingValues(Kind kind, MyCurrentBackend backend)
{
    auto& record = RemoteOf(kind, backend);
    if (!record.CachedMissingValues)
        record.CachedMissingValues = record.LastKnown.IsNull() ? Json::Object() : FindMissingValues(kind, record.LastKnown);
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
    return RemoteOf(kind, backend).LastKnown;
}

bool NeedsFetch(Kind kind, MyCurrentBackend backend)
{
    return !RemoteOf(kind, backend).IsUpToDate;
}

void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values)
{
    constexpr int oneToConfirmAndOneToArriveLate = 2;
    auto& record = RemoteOf(kind, backend);
    const auto valuesAfterWrite = WithChanges(record.LastKnown, SyncedOnly(values));
    // A write may be repeated for hours.
    if (record.PendingWrites.count(valuesAfterWrite) < oneToConfirmAndOneToArriveLate)
        record.PendingWrites << valuesAfterWrite;
    record.IsUpToDate = false;
    Save(kind);
}

void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& record = RemoteOf(kind, backend);
    if (values.Has(RunsKey))
        record.ReceivedRuns = values[RunsKey].Text();
    record.LastKnown = WithChanges(record.LastKnown, SyncedOnly(values));
    record.PendingWrites.removeOne(record.LastKnown);
    record.IsUpToDate = true;
    Save(kind);
}

} // namespace SyncState
