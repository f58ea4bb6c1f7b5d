#include "Features/Backend/BackendFeature/SyncState.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Platform/Chance.h"

struct RemoteRecord {
    /// The values that the back end last reported or confirmed, or null before its first report.
    Json LastKnown;
    /// For each unconfirmed write, the values that the back end will have if the write succeeds.
    QList<Json> PendingSnapshots;
    /// The revisions of unconfirmed writes from earlier runs of the application. If such a write arrives late, the back end may report old
    /// values, which must be ignored.
    QList<Json> AbandonedRevisions;

    // The members below aren't saved in the preferences.

    bool HasReportedInThisRun = false;
    /// The ids of application runs whose changes the back end has received (see `SyncState::RunsKey`), joined by hyphens. Merges use the
    /// ids to avoid adding these changes again. Only set in the record for `Kind::UserData`.
    QString FullyUploadedRuns;
    /// Becomes true when the back end reports its values or confirms a write, and false when a write is sent.
    bool IsUpToDate = false;
    std::optional<Json> CachedMissingValues;
};

struct KindState {
    Json Local;
    /// The last values from earlier installations of the application, or initial values from `StartFromProfile` if none are known. A merge
    /// can compare them with `Local` to find the changes made on this device. Amounts such as coins can be higher here than in the earlier
    /// installation (see `BaseCoveringLocalSpending`).
    Json Base;
    /// The earlier runs of the application that changed values, followed by this run. After a run in which both back ends reported their
    /// values, the next run starts a new list. Each item has a `runId`, and the local values at the start of the run as `localAtStart`.
    QList<Json> RunsSinceSync;
    std::array<RemoteRecord, 2> Remotes;
    /// The profile's new values for lost preferences. `Local` still has the old values, and the next merge restores them in the profile.
    Json ProfileAfterPreferenceLoss = Json::Object();
};

struct SyncStates {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<KindState, std::size(SyncState::Kinds)>> value
        = std::make_shared<std::array<KindState, std::size(SyncState::Kinds)>>();
    int RunNumber = static_cast<int>(Chance::Generator().bounded(1'000'000'000));
};

namespace SyncState {

namespace {

// Values

/// Returns whether the values are equal. A missing number counts as 0.
bool AreEquivalent(const Json& one, const Json& other)
{
    return one == other || (one.IsNull() && other == Json(0)) || (other.IsNull() && one == Json(0));
}

/// Returns whether the back ends can remove this value. They can only remove strings; a number can only be set to 0.
bool IsRemovableText(const Json& value)
{
    return value.IsText();
}

/// Returns the snapshot with the changes applied. A null removes the value.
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

// Loading and saving

constexpr const char* preferenceKeys[] = {"RememberedUserData", "RememberedStatistics", "RememberedLooks"};

// JSON keys for the id of an application run, and for the local values at its start. Old versions stored no ids, so all their runs share
// the id `runsOfOldVersions`.
constexpr auto runId = "Run", localAtStart = "Had", runsOfOldVersions = "0";

KindState Load(Kind kind)
{
    const auto stored = Json::Read(Preferences::Text(preferenceKeys[int(kind)]).toUtf8());
    const auto loadRemote = [&](const QString& backend) {
        const auto& remote = stored[backend];
        return RemoteRecord{remote["There"], remote["Coming"].Items(), remote["Late"].Items()};
    };
    auto runsSinceSync = stored["Starts"].Items();
    const auto isFromOldVersion = stored.Has("Own") && !stored.Has("Starts");
    if (isFromOldVersion)
        runsSinceSync << Json{{runId, runsOfOldVersions}};
    return {stored["Own"], stored["Base"], runsSinceSync, {loadRemote("PlayFab"), loadRemote("Nakama")}};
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

QString RunsWithChanges()
{
    return Preferences::Text("RememberedRuns");
}

void SetRunsWithChanges(const QString& runs)
{
    constexpr int maxRuns = 100;
    auto ids = runs.split('-', Qt::SkipEmptyParts);
    ids.removeDuplicates();
    Preferences::Set("RememberedRuns", ids.last(std::min<qsizetype>(ids.size(), maxRuns)).join('-'));
}

void AddRunsWithChanges(const QList<Json>& newRuns)
{
    auto runs = RunsWithChanges();
    for (const auto& run : newRuns)
        runs += '-' + run[runId].Text();
    SetRunsWithChanges(runs);
}

void Save(Kind kind)
{
    auto& state = StateOf(kind);
    auto& [playFab, nakama] = state.Remotes;
    playFab.CachedMissingValues.reset();
    nakama.CachedMissingValues.reset();
    const auto isSyncedWithBoth = playFab.HasReportedInThisRun && nakama.HasReportedInThisRun;
    const auto runsSinceSync = isSyncedWithBoth ? QList<Json>() : state.RunsSinceSync;
    // Store the ids of the application runs that `runsSinceSync` contains. A back end first receives the changes made in these runs, and
    // then the ids. If a backup later restores old preferences, the ids show which changes the back end already has.
    const auto hasChangedSinceSync = !runsSinceSync.isEmpty() && state.Local != runsSinceSync.first()[localAtStart];
    if (hasChangedSinceSync)
        AddRunsWithChanges(runsSinceSync);
    const auto toJson = [](const RemoteRecord& record) {
        return Json{{"There", record.LastKnown}, {"Coming", Json::Array(record.PendingSnapshots)},
            {"Late", Json::Array(record.AbandonedRevisions)}};
    };
    const Json stored{{"Own", state.Local}, {"Base", state.Base}, {"Starts", Json::Array(runsSinceSync)}, {"PlayFab", toJson(playFab)},
        {"Nakama", toJson(nakama)}};
    Preferences::Set(preferenceKeys[int(kind)], stored.WriteText());
}

// Revisions

constexpr int emptyAccountRevision = -1, newPlayerRevision = 0, missingRevision = 1;
constexpr int runSuffixCount = 1000;

/// Returns the revision of these values. Each change adds about 1000, so 32 bits would overflow after about two million changes.
qint64 RevisionOf(const Json& snapshot)
{
    if (snapshot.Names().isEmpty())
        return emptyAccountRevision;
    return snapshot[RevisionKey].IsNull() ? missingRevision : snapshot[RevisionKey].Long();
}

/// Returns the last three digits for new revisions. They differ from the last three digits of the revision at startup. The digits before
/// them count the changes. If a backup restores old preferences, this count goes back, so two different changes could otherwise get the
/// same revision.
int SuffixUnlikeLastRun(const QList<Json>& runs)
{
    const auto lastSuffix = runs.isEmpty() ? 0 : RevisionOf(runs.last()[localAtStart]) % runSuffixCount;
    const auto suffix = core.Get<SyncStates>().RunNumber % (runSuffixCount - 1);
    return suffix < lastSuffix ? suffix : suffix + 1;
}

/// Returns the snapshot with the next revision. A revision consists of a change number and a suffix of three digits. For example, 57123 is
/// change 57 with the suffix 123. Snapshots of `Looks` are returned unchanged, because the back ends can't store revisions for them.
Json WithNextRevision(Kind kind, Json snapshot)
{
    const auto canBackendsStoreRevision = kind != Kind::Looks;
    if (!canBackendsStoreRevision)
        return snapshot;
    const auto& state = StateOf(kind);
    const auto changeNumber = RevisionOf(state.Local) / runSuffixCount + 1;
    const auto revision = changeNumber * runSuffixCount + SuffixUnlikeLastRun(state.RunsSinceSync);
    return snapshot.Set(RevisionKey, kind == Kind::UserData ? Json(QString::number(revision)) : Json(revision));
}

// The profile

Json ProfileChanges(Kind kind)
{
    auto changes = Json::Object();
    const auto lastReadProfile = WithChanges(StateOf(kind).Local, StateOf(kind).ProfileAfterPreferenceLoss);
    for (const auto& [name, currentValue] : syncHooks.ProfileValues(kind, lastReadProfile).Members())
        if (!AreEquivalent(lastReadProfile[name], currentValue))
            changes.Set(name, currentValue);
    return changes;
}

/// Initialises `Local` from the profile, and `Base` with the values before any changes on this device. In a new installation, both have
/// the same values. After an update from a version without synchronisation, the earlier values are unknown, so `Base` has only a revision.
void StartFromProfile(Kind kind)
{
    auto& state = StateOf(kind);
    state.Local = syncHooks.ProfileValues(kind, {}).Set(RevisionKey, newPlayerRevision);
    const auto isUpdatedGame = Preferences::Has("Credit");
    state.Base = isUpdatedGame ? Json{{RevisionKey, newPlayerRevision}} : state.Local;
    state.Local = WithNextRevision(kind, state.Local);
}

void DetectLostPreferences(Kind kind)
{
    auto& state = StateOf(kind);
    const auto changesWithoutPlayer = ProfileChanges(kind);
    for (const auto& [name, value] : changesWithoutPlayer.Members()) {
        const auto wasSyncedBefore = state.Local.Has(name);
        if (wasSyncedBefore) {
            state.ProfileAfterPreferenceLoss.Set(name, value);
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
        const auto removal = IsRemovableText(remote[name]) ? Json() : Json(0);
        const auto wanted = local.Has(name) ? local[name] : removal;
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

/// Returns a value from `base`, the last values that this device and the back end had in common. A missing value counts as 0. If `base` is
/// empty or contains only a revision, the common values are unknown, and the result is null.
Json BaseValueOrZero(const Json& base, const QString& name)
{
    const auto hasOnlyRevision = base.Names().size() < 2;
    return base.Has(name) || hasOnlyRevision ? base[name] : Json(0);
}

/// Returns the local values merged with the remote changes. If a value has changed both on this device and in the back end,
/// `syncHooks.MergeValue` merges the two changes. For example, if the base has 1000 coins, `local` 1050 and the back end 3000, the result
/// is 3050.
Json Merge(Json local, const Json& base, const Json& remoteChanges)
{
    for (const auto& [name, remote] : remoteChanges.Members()) {
        const auto hasLocalChange = !AreEquivalent(local[name], base[name]);
        const auto isSetRemotely = !remote.IsNull();
        if (isSetRemotely && hasLocalChange)
            local.Set(name, syncHooks.MergeValue(name, remote, BaseValueOrZero(base, name), local[name]));
        else if (isSetRemotely)
            local.Set(name, remote);
        else if (!hasLocalChange && IsRemovableText(local[name]))
            local.Remove(name);
    }
    return local;
}

/// Returns the remote values as the new `Base`. If the player has spent more of an amount, such as coins, on this device than the back end
/// reports, the new base has the spent amount instead.
///
/// Example: the player had 500 coins and has spent 400. Then a back end reports 300 coins. This is less than the player has spent, so they
/// have none left. The new base has 400 coins instead of 300. A merge with the other back end therefore still subtracts all 400 spent
/// coins.
Json BaseCoveringLocalSpending(const Json& remote, const Json& oldBase, const Json& local)
{
    auto newBase = remote;
    for (const auto& [name, amount] : remote.Members()) {
        const auto isAmountInText = name == "OwnedLootBoxes";
        const auto spent = oldBase[name].Long() - local[name].Long();
        const auto isOverspent = (!amount.IsText() || isAmountInText) && amount.Long() < spent;
        if (isOverspent)
            newBase.Set(name, amount.IsText() ? Json(QString::number(spent)) : Json(spent));
    }
    return newBase;
}

Json FindAdminEdits(const Json& remote, const QList<Json>& snapshotsFromHere)
{
    auto edits = ChangesBetween(snapshotsFromHere.first(), remote);
    for (const auto& snapshot : snapshotsFromHere)
        for (const auto& name : edits.Names())
            if (AreEquivalent(snapshot[name], remote[name]))
                edits.Remove(name);
    return edits;
}

MergeResult MergeAdminEdits(Kind kind, const Json& remote, const Json& base, const QList<Json>& knownSnapshots)
{
    auto& state = StateOf(kind);
    const auto adminEdits = FindAdminEdits(remote, knownSnapshots + QList{state.Local});
    if (adminEdits.Names().isEmpty())
        return MergeResult::Unchanged;
    const auto excludeEditsFromPlayersChanges = [&](Json& run) { run.Set(localAtStart, Merge(run[localAtStart], base, adminEdits)); };
    std::ranges::for_each(state.RunsSinceSync, excludeEditsFromPlayersChanges);
    const auto isForced = adminEdits.Has("ForceStats");
    const auto merged = isForced ? WithChanges(state.Local, remote) : Merge(state.Local, base, adminEdits);
    state.Local = WithNextRevision(kind, merged);
    return isForced ? MergeResult::ForcedByAdmin : MergeResult::Changed;
}

/// Makes the remote values the new base. Merges them with the changes that were made on this device since the common base, and stores the
/// result as the local values.
MergeResult RebaseLocal(Kind kind, const Json& remote, const Json& commonBase)
{
    auto& state = StateOf(kind);
    const auto oldLocal = state.Local;
    state.Base = BaseCoveringLocalSpending(remote, commonBase, oldLocal);
    state.Local = Merge(oldLocal, commonBase, ChangesBetween(commonBase, remote));
    syncHooks.RevokeDoubleRewards(remote, commonBase, oldLocal);
    if (RevisionOf(remote) > RevisionOf(state.Local))
        state.Local.Set(RevisionKey, remote[RevisionKey]);
    const auto hasMoreThanRemote = !FindMissingValues(kind, remote).Names().isEmpty();
    if (hasMoreThanRemote)
        state.Local = WithNextRevision(kind, state.Local);
    return state.Local == oldLocal ? MergeResult::Unchanged : MergeResult::Changed;
}

/// Returns `Base` for a merge with this back end. If `Base` was made from this back end's last known values, returns those values instead.
/// `BaseCoveringLocalSpending` may have raised amounts in `Base`, and the raised amounts are only meant for merges with the other back
/// end.
Json BaseFromEarlierInstallations(Kind kind, MyCurrentBackend backend)
{
    const auto& state = StateOf(kind);
    const auto& remote = RemoteOf(kind, backend).LastKnown;
    const auto isBaseRaised = std::ranges::count(state.Remotes, state.Base, &RemoteRecord::LastKnown) == 0;
    const auto isBaseFromBackend = RevisionOf(remote) == RevisionOf(state.Base);
    return isBaseFromBackend && isBaseRaised ? remote : state.Base;
}

/// Returns the candidates for `FindCommonBase`: snapshots of the player's values that the back end may have stored. The caller must ignore
/// those with a revision above `remoteRevision`, the back end's current revision.
QList<Json> UploadedSnapshots(Kind kind, MyCurrentBackend backend, qint64 remoteRevision)
{
    const auto& runs = StateOf(kind).RunsSinceSync;
    const auto& lastReport = RemoteOf(kind, backend).LastKnown;
    const auto uploadedRuns = RemoteOf(Kind::UserData, backend).FullyUploadedRuns.split('-');
    const auto& localAtLastSync = runs.first()[localAtStart];
    QList snapshots{lastReport, localAtLastSync};
    for (qsizetype run = 0; run + 1 < runs.size(); ++run) {
        const auto& localAfterRun = runs[run + 1][localAtStart];
        // Before the back end's first report, this installation sends it no revision. A match with `remoteRevision` is then a coincidence.
        const auto hasRemoteRevision = !lastReport.IsNull() && RevisionOf(localAfterRun) == remoteRevision;
        const auto isRunUploaded = uploadedRuns.contains(runs[run][runId].Text());
        if (hasRemoteRevision || isRunUploaded)
            snapshots << localAfterRun;
    }
    return snapshots;
}

/// Returns the newest values that this device and the back end have had in common. Example: the player had 1000 coins and won 50, which
/// the back end has received. In the next run of the application, they won 20 more, which haven't arrived yet. The result has 1050 coins,
/// so that a merge adds only the 20.
Json FindCommonBase(Kind kind, MyCurrentBackend backend, qint64 remoteRevision)
{
    auto newestCommon = BaseFromEarlierInstallations(kind, backend);
    for (const auto& snapshot : UploadedSnapshots(kind, backend, remoteRevision)) {
        const auto revision = RevisionOf(snapshot);
        if (revision > RevisionOf(newestCommon) && revision <= remoteRevision)
            newestCommon = snapshot;
    }
    return newestCommon;
}

/// Merges `remote`, a back end's values, into the local values. The revision of `remote` decides whether all changes, only edits by
/// administrators, or no changes are merged. The top of `SyncState.h` explains these three cases.
MergeResult MergeByRevision(Kind kind, MyCurrentBackend backend, const Json& remote)
{
    const auto& base = StateOf(kind).Base;
    const auto& record = RemoteOf(kind, backend);
    // The first write to a new account may be sent in several parts, and the part with the revision may not have arrived yet.
    const auto isPartOfFirstWrite = record.LastKnown == Json::Object() && remote[RevisionKey].IsNull();
    const auto remoteRevision = isPartOfFirstWrite ? emptyAccountRevision : RevisionOf(remote);

    const auto knownSnapshots = QList{record.LastKnown} + record.PendingSnapshots;
    const auto lastSynced = std::ranges::find(knownSnapshots, remoteRevision, RevisionOf);
    const auto hasNoNewPlayerChanges = lastSynced != knownSnapshots.end();
    if (hasNoNewPlayerChanges)
        return MergeAdminEdits(kind, remote, *lastSynced, knownSnapshots);
    const auto canBaseHaveAdminEdits = remoteRevision == RevisionOf(base) && backend == MyCurrentBackend::Playfab;
    if (canBaseHaveAdminEdits) {
        const auto isBaseCertain = remoteRevision != missingRevision;
        const Json unknownBase;
        return MergeAdminEdits(kind, remote, isBaseCertain ? base : unknownBase, {base});
    }
    const auto isFromAbandonedWrite = record.AbandonedRevisions.contains(remoteRevision);
    if (isFromAbandonedWrite || remoteRevision <= RevisionOf(base))
        return MergeResult::Unchanged;
    return RebaseLocal(kind, remote, FindCommonBase(kind, backend, remoteRevision));
}

/// If an unconfirmed write has a higher revision than the local values, raises the local revision above it. The back end may have stored
/// that write, so its revision must not be reused.
void AvoidReusingRevisionsOf(Kind kind, const QList<Json>& snapshots)
{
    auto& local = StateOf(kind).Local;
    for (const auto& snapshot : snapshots)
        if (snapshot[RevisionKey].Long() > local[RevisionKey].Long())
            local = WithNextRevision(kind, local.Set(RevisionKey, snapshot[RevisionKey]));
}

void AbandonWritesOfEarlierRuns(RemoteRecord& record)
{
    constexpr int maxRevisions = 20;
    for (const auto& snapshot : record.PendingSnapshots)
        record.AbandonedRevisions << RevisionOf(snapshot);
    record.PendingSnapshots.clear();
    record.AbandonedRevisions = record.AbandonedRevisions.last(std::min<qsizetype>(record.AbandonedRevisions.size(), maxRevisions));
}

/// Combines the two oldest application runs into one, to shorten the list. The combined run keeps the second run's id, because a back end
/// with the second run's changes also has the first run's changes.
void CombineFirstTwoRuns(QList<Json>& runs)
{
    const auto first = runs.takeFirst();
    runs.first().Set(localAtStart, first[localAtStart]);
}

void AddThisRun(Kind kind)
{
    constexpr int maxRuns = 10;
    const auto& local = StateOf(kind).Local;
    auto& runs = StateOf(kind).RunsSinceSync;
    // If the last run couldn't save its changes, for example because the disk was full, a back end may have newer values than this device.
    // Clear the list, so that a merge doesn't add changes that the back end already has.
    const auto mayOnlyBackendsHaveLastChanges = Preferences::HaveLostChanges();
    if (mayOnlyBackendsHaveLastChanges)
        runs.clear();
    const auto hasLastRunChangedNothing = !runs.isEmpty() && runs.last()[localAtStart] == local;
    if (hasLastRunChangedNothing)
        runs.removeLast();
    if (runs.size() == maxRuns)
        CombineFirstTwoRuns(runs);
    runs << Json{{runId, QString::number(core.Get<SyncStates>().RunNumber)}, {localAtStart, local}};
}

Json RestoreLostPreferences(Kind kind, Json profileChanges)
{
    auto& state = StateOf(kind);
    for (const auto& [name, currentProfileValue] : profileChanges.Members()) {
        if (!state.ProfileAfterPreferenceLoss.Has(name))
            continue;
        const auto valueBeforeLoss = state.Local[name], valueAfterLoss = state.ProfileAfterPreferenceLoss[name];
        profileChanges.Set(name, syncHooks.MergeValue(name, valueBeforeLoss, valueAfterLoss, currentProfileValue));
        state.ProfileAfterPreferenceLoss.Set(name, currentProfileValue);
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
        ChangeLocal(kind, RestoreLostPreferences(kind, ProfileChanges(kind)));
}

void StartRun()
{
    for (const auto kind : Kinds) {
        if (StateOf(kind).Local.Names().isEmpty())
            StartFromProfile(kind);
        else
            DetectLostPreferences(kind);
        AddThisRun(kind);
        Save(kind);
    }
}

void PreserveDuring(const std::function<void()>& deletePreferences)
{
    ReadProfileChanges();
    const auto runs = RunsWithChanges();
    deletePreferences();
    SetRunsWithChanges(runs);
    for (const auto kind : Kinds) {
        DetectLostPreferences(kind);
        Save(kind);
    }
}

MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues)
{
    const auto remote = SyncedOnly(allValues);
    auto& record = RemoteOf(kind, backend);
    if (kind == Kind::UserData) {
        record.FullyUploadedRuns = allValues[RunsKey].Text();
        SetRunsWithChanges(record.FullyUploadedRuns + '-' + RunsWithChanges());
    }
    const auto result = MergeByRevision(kind, backend, remote);
    AvoidReusingRevisionsOf(kind, record.PendingSnapshots);
    if (!record.HasReportedInThisRun)
        AbandonWritesOfEarlierRuns(record);
    record.HasReportedInThisRun = true;
    record.LastKnown = remote;
    record.IsUpToDate = true;
    Save(kind);
    const auto lostPreferences = std::exchange(StateOf(kind).ProfileAfterPreferenceLoss, Json::Object());
    const auto mustRestoreProfile = !lostPreferences.Names().isEmpty();
    return mustRestoreProfile && result == MergeResult::Unchanged ? MergeResult::Changed : result;
}

bool HasReported(Kind kind, MyCurrentBackend backend)
{
    return RemoteOf(kind, backend).HasReportedInThisRun;
}

bool NeedsRunsToMerge(Kind kind)
{
    return StateOf(kind).RunsSinceSync.size() > 1;
}

QString MissingRuns(MyCurrentBackend backend)
{
    const auto runs = RunsWithChanges();
    return runs == RemoteOf(Kind::UserData, backend).FullyUploadedRuns ? QString() : runs;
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
    constexpr int maxUnansweredTries = 2;
    auto& record = RemoteOf(kind, backend);
    const auto valuesAfterWrite = WithChanges(record.LastKnown, SyncedOnly(values));
    // Store a second copy of the snapshot when a failed write is retried. Confirming the retry removes one copy. The other copy is needed
    // to recognise the first attempt if it reaches the back end late.
    if (record.PendingSnapshots.count(valuesAfterWrite) < maxUnansweredTries)
        record.PendingSnapshots << valuesAfterWrite;
    record.IsUpToDate = false;
    Save(kind);
}

void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& record = RemoteOf(kind, backend);
    if (values.Has(RunsKey))
        record.FullyUploadedRuns = values[RunsKey].Text();
    const auto valuesAfterWrite = WithChanges(record.LastKnown, SyncedOnly(values));
    record.PendingSnapshots.removeOne(valuesAfterWrite);
    record.LastKnown = valuesAfterWrite;
    record.IsUpToDate = true;
    Save(kind);
}

} // namespace SyncState
