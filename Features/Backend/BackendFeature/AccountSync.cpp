#include "Features/Backend/BackendFeature/AccountSync.h"

#include "Engine/Answer.h"
#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

struct UnmergedData {
    using Kind = Core<>;
    SyncState::Kind KindOfData;
    MyCurrentBackend Source;
    Json Values;
    double ReceivedAt = Clock::Now();
};

namespace AccountSync {

namespace {

using Routing::AsText;
using OnDone = std::function<void()>;
using OnError = Callback<QString>;
using BackendStatisticService::Statistics;

constexpr MyCurrentBackend backends[] = {MyCurrentBackend::Playfab, MyCurrentBackend::Nakama};

Json UnsyncedOnly(Json values)
{
    for (const auto& name : values.Names())
        if (SyncState::IsSynced(name))
            values.Remove(name);
    return values;
}

void FetchUserData(MyCurrentBackend backend, Callback<Json> onResult, OnError onError)
{
    const auto passValues = [onResult](const PlayFab::GetUserDataResult& answer) { onResult(Translation::MapOf(answer.Data)); };
    Routing::Route(backend, &PlayFab::Client::GetUserData, &NakamaAsPlayFab::GetUserData, {}, passValues, AsText(onError));
}

void FetchStatistics(MyCurrentBackend backend, Callback<Json> onResult, OnError onError)
{
    const auto passValues = [onResult](const PlayFab::GetPlayerStatisticsResult& answer) {
        onResult(Translation::TextsOf(Translation::MapOf(answer.Statistics)));
    };
    Routing::Route(backend, &PlayFab::Client::GetPlayerStatistics, &NakamaAsPlayFab::GetPlayerStatistics, {}, passValues, AsText(onError));
}

void RequestUserDataUpdate(MyCurrentBackend backend, const Json& values, OnDone onDone, OnError onError)
{
    PlayFab::UpdateUserDataRequest request{.Permission = PlayFab::UserDataPermission::Public};
    request.Data.insert(SyncState::TimeOnlineKey, VlDateTime::Now().ToNewString());
    for (const auto& [key, value] : values.Members()) {
        if (value.IsNull())
            request.KeysToRemove.append(key);
        else // Nakama rejects the whole update if a value contains a null character. An opponent's id can contain one.
            request.Data.insert(key, value.Text().remove(QChar::Null));
    }
    const auto succeed = [onDone](const PlayFab::UpdateUserDataResult&) { onDone(); };
    Routing::Route(backend, &PlayFab::Client::UpdateUserData, &NakamaAsPlayFab::UpdateUserData, request, succeed, AsText(onError));
}

/// Sends user data to the back end. `PlayFab::Client` splits a long update into several requests, and the application may be closed
/// between them. The value "Revision" shows that an update is complete, so it is sent last.
void SendUserData(MyCurrentBackend backend, const Json& values, OnDone onDone, OnError onError)
{
    constexpr int maxKeysAtOnce = 9;
    const auto needsSeveralParts = backend == MyCurrentBackend::Playfab && values.Names().size() > maxKeysAtOnce;
    if (!needsSeveralParts || !values.Has(SyncState::RevisionKey))
        return RequestUserDataUpdate(backend, values, onDone, onError);
    auto others = values;
    others.Remove(SyncState::RevisionKey);
    const Json revision{{SyncState::RevisionKey, values[SyncState::RevisionKey]}};
    const auto markAsComplete = [=] { RequestUserDataUpdate(backend, revision, onDone, onError); };
    RequestUserDataUpdate(backend, others, markAsComplete, onError);
}

/// Stores the statistics (`values`) in Nakama's storage, and sends scores to its leaderboards:
///
/// - `addedScores`: changes to the ratings (`Translation::SummedStatistics`). The leaderboards add each change to the player's rating.
/// - `newScores`: new values of the other statistics.
///
/// A failure to send `newScores` is ignored, because the application reads these statistics from the storage. A failure to send
/// `addedScores` is reported, because the application reads the ratings from the leaderboards.
void SendValuesAndScoresToNakama(
    const Statistics& values, Statistics newScores, const Statistics& addedScores, OnDone onDone, OnError onError)
{
    newScores.remove(SyncState::RevisionKey); // It has no leaderboard.
    auto& nakama = Nakama_V2Service::instance();
    nakama.SendLeaderboard(Translation::UpdatesOf(newScores));
    const auto addScores = [=, &nakama] { nakama.SendLeaderboard(Translation::UpdatesOf(addedScores), onDone, onError); };
    nakama.SetUserData(Translation::TextsOf(values), "Statistic", addScores, onError);
}

void SendStatistics(MyCurrentBackend backend, const Json& values, OnDone onDone, OnError onError)
{
    const auto statistics = syncHooks.FromMergeable(values);
    const auto remote = syncHooks.FromMergeable(SyncState::RemoteValues(Kind::Statistics, backend));
    auto newScores = statistics;
    Statistics addedScores;
    for (const auto& nameOfSum : Translation::SummedStatistics) {
        const auto increase = statistics.value(nameOfSum) - remote.value(nameOfSum);
        if (statistics.contains(nameOfSum) && increase != 0)
            addedScores[nameOfSum] = increase;
        newScores.remove(nameOfSum);
    }
    if (backend == MyCurrentBackend::Nakama)
        return SendValuesAndScoresToNakama(statistics, newScores, addedScores, onDone, onError);
    auto updates = newScores;
    updates.insert(addedScores);
    const auto succeed = [onDone](const PlayFab::UpdatePlayerStatisticsResult&) { onDone(); };
    PlayFabClientAPI::Client().UpdatePlayerStatistics({Translation::UpdatesOf(updates)}, succeed, AsText(onError));
}

// The name, avatar, title and border (`Kind::Looks`)

/// Returns the revision to assume for the name in a back end's first report to this installation. Back ends can't store revisions of
/// names, but a merge needs them: the name with the higher revision has priority (see `SyncState.h`).
///
/// PlayFab's name has priority over Nakama's, because PlayFab normally has to accept a name before Nakama receives it. The player's former
/// names have the lowest priority.
int RevisionByPriority(const QString& name, MyCurrentBackend backend)
{
    const auto isFormer = AccountNames::FormerNames().contains(name);
    const auto isAtPlayFab = backend == MyCurrentBackend::Playfab;
    return (isFormer ? 1 : 3) + (isAtPlayFab ? 1 : 0);
}

void FetchLooks(MyCurrentBackend backend, Callback<Json> onResult, OnError onError)
{
    const auto passLooks = [=](const PlayFab::GetPlayerProfileResult& answer) {
        const auto& [id, name, avatar] = answer.PlayerProfile;
        if (name.isEmpty())
            return onResult(Json::Object());
        const auto lastKnown = SyncState::RemoteValues(Kind::Looks, backend);
        const auto assumedRevision = lastKnown.IsNull() ? Json(RevisionByPriority(name, backend)) : lastKnown[SyncState::RevisionKey];
        onResult({{"Name", name}, {"Avatar", avatar}, {SyncState::RevisionKey, assumedRevision}});
    };
    const auto id = backend == MyCurrentBackend::Playfab ? core.Holder<Playfab>().Get<PlayfabId>().value : QString();
    Routing::Route(backend, &PlayFab::Client::GetPlayerProfile, &NakamaAsPlayFab::GetPlayerProfile, {id}, passLooks, AsText(onError));
}

void SendNameToPlayFab(const QString& name, OnDone onDone, OnError onError)
{
    const auto fail = [=](const PlayFabError& failure) {
        using enum PlayFab::ErrorCode;
        const auto isNameRefused
            = failure.Error == NameNotAvailable || failure.Error == ProfaneDisplayName || failure.Error == InvalidParams;
        if (isNameRefused)
            core.Create<NameRefused>(name);
        onError(failure.ErrorMessage);
    };
    PlayFabClientAPI::Client().UpdateUserTitleDisplayName({name}, [onDone](const auto&) { onDone(); }, fail);
}

void SendLooks(MyCurrentBackend backend, const Json& looks, OnDone onDone, OnError onError)
{
    const auto name = looks["Name"].Text();
    const auto avatar = looks["Avatar"].Text();
    if (backend == MyCurrentBackend::Nakama)
        return Nakama_V2Service::instance().UpdateUserProfile(name, avatar, [onDone](const auto&) { onDone(); }, onError);
    const auto sendName = [=] { name.isEmpty() ? onDone() : SendNameToPlayFab(name, onDone, onError); };
    if (avatar.isEmpty())
        sendName();
    else
        PlayFabClientAPI::Client().UpdateAvatarUrl({avatar}, [sendName](const auto&) { sendName(); }, AsText(onError));
}

QHash<QString, QString> AdminCommandsIn(const Json& remote)
{
    QHash<QString, QString> commands;
    for (const auto& key : SyncState::AdminCommandKeys)
        if (remote.Has(key))
            commands.insert(key, remote[key].Text());
    return commands;
}

/// Removes the values that the profile already has. Otherwise, a feature could apply them after the player has changed them, and undo the
/// changes.
QHash<QString, QString> WithoutValuesInProfile(QHash<QString, QString> data)
{
    for (const auto& [key, value] : syncHooks.ProfileValues(Kind::UserData, {}).Members())
        if (data.value(key) == value.Text())
            data.remove(key);
    return data;
}

bool MergeUserData(MyCurrentBackend backend, const Json& remote)
{
    // Stored even if this isn't the current back end, because `NakamaFeature` always needs Nakama's user data, for example for the
    // "ForceStat" command.
    BackendService::LoginOf(backend).Replace<UserData>(remote.TextMap());
    const auto hasChanged = SyncState::MergeFrom(Kind::UserData, backend, remote) != SyncState::MergeResult::Unchanged;
    const auto mayGiveCommands = backend == BackendService::CurrentBackend();
    const auto commands = mayGiveCommands ? AdminCommandsIn(remote) : QHash<QString, QString>();
    const auto haveFeaturesNoData = !core.Holder<Backend>().Has<UserData>();
    const auto mustInformFeatures = hasChanged || !commands.isEmpty() || haveFeaturesNoData;
    if (!mustInformFeatures)
        return false;
    auto data = SyncState::LocalValues(Kind::UserData).TextMap();
    data.insert(commands);
    core.Holder<Backend>().Replace<UserData>(WithoutValuesInProfile(data));
    return hasChanged;
}

bool MergeStatistics(MyCurrentBackend backend, const Json& remote)
{
    const auto result = SyncState::MergeFrom(Kind::Statistics, backend, Translation::MergeableStatistics(remote));
    const auto hasChanged = result != SyncState::MergeResult::Unchanged;
    const auto haveFeaturesNoData = !core.Holder<Backend>().Has<PlayerStatistics>();
    const auto mustInformFeatures = hasChanged || haveFeaturesNoData;
    if (!mustInformFeatures)
        return false;
    core.Holder<Backend>().Replace<PlayerStatistics>(syncHooks.FromMergeable(SyncState::LocalValues(Kind::Statistics)));
    const auto mayLowerCounters = result == SyncState::MergeResult::ForcedByAdmin;
    syncHooks.ApplyStatistics(mayLowerCounters);
    return hasChanged;
}

bool MergeLooks(MyCurrentBackend backend, const Json& remote)
{
    const auto hasChanged = SyncState::MergeFrom(Kind::Looks, backend, remote) != SyncState::MergeResult::Unchanged;
    if (hasChanged)
        syncHooks.ApplyLooks(SyncState::LocalValues(Kind::Looks));
    return hasChanged;
}

bool MustWaitForOtherData(CoreEntity received)
{
    constexpr double maxWait = 8;
    const auto& [kind, backend, values, receivedAt] = received.Get<UnmergedData>();
    const auto dependsOnOtherData = kind != Kind::Looks;
    if (!dependsOnOtherData || Clock::Now() >= receivedAt + maxWait)
        return false;
    const auto current = BackendService::CurrentBackend();
    const auto mustWaitForCurrentBackend = backend != current && !SyncState::HasReported(kind, current);
    const auto needsUploadedRuns = kind == Kind::Statistics && SyncState::NeedsRunsToMerge(kind);
    const auto mustWaitForUserData = needsUploadedRuns && !SyncState::HasReported(Kind::UserData, backend);
    return mustWaitForCurrentBackend || mustWaitForUserData;
}

// Reading and writing. Callers of `FetchAndMerge` and `Send` must hold the `Lock`.

Routine FetchAndMerge(Kind kind, MyCurrentBackend backend, OnDone onDone, OnError onError)
{
    constexpr decltype(&FetchUserData) fetchByKind[] = {FetchUserData, FetchStatistics, FetchLooks};
    const auto fetch = fetchByKind[int(kind)];
    const auto remote = co_await Ask<Json, QString>([&](auto succeed, auto fail) { fetch(backend, succeed, fail); });
    if (!remote)
        co_return CallIfSet(onError, remote.Error);
    co_await MergeReceived(kind, backend, *remote);
    CallIfSet(onDone);
}

/// Waits until the preferences are saved, but at most eight seconds. Called before values are sent to a back end, because the preferences
/// record which values are being sent. Later runs of the application need this record to merge the back end's values correctly.
Routine WaitUntilPreferencesAreSaved()
{
    const auto start = Clock::Now();
    while (!Preferences::AreSaved()) {
        const auto maxWait = Preferences::HaveFailed() ? 1 : 8;
        if (Clock::Now() >= start + maxWait)
            co_return;
        co_await NextFrame();
    }
}

/// Creates an event that shows the progress of an upload to the player. Only uploads of statistics to the current back end are shown.
template <class Event>
void AnnounceIfVisible(Kind kind, MyCurrentBackend backend)
{
    if (kind == Kind::Statistics && backend == BackendService::CurrentBackend())
        core.Create<Event>();
}

Routine Send(Kind kind, MyCurrentBackend backend, Json values, OnDone onDone, OnError onError)
{
    static constexpr decltype(&SendUserData) sendByKind[] = {SendUserData, SendStatistics, SendLooks};
    const auto send = sendByKind[int(kind)];
    co_await WaitUntilPreferencesAreSaved();
    AnnounceIfVisible<UploadingDataToServerStarted>(kind, backend);
    // Don't add a timeout here. The back end may still accept a slow write, and sending the changes again could then count them twice.
    const auto sent = co_await Ask<Done, QString>([&](auto succeed, auto fail) { send(backend, values, succeed, fail); });
    if (sent) {
        AnnounceIfVisible<UploadingDataToServerFinished>(kind, backend);
        CallIfSet(onDone);
    } else {
        AnnounceIfVisible<UploadingDataToServerFailed>(kind, backend);
        CallIfSet(onError, sent.Error);
    }
}

Routine SendAndConfirm(Kind kind, MyCurrentBackend backend, const Json& values, OnDone onDone, OnError onError)
{
    SyncState::MarkSent(kind, backend, values);
    const auto confirm = [=] {
        SyncState::MarkConfirmed(kind, backend, values);
        CallIfSet(onDone);
    };
    return Send(kind, backend, values, confirm, onError);
}

void AnnounceFailedFetch(Kind kind, MyCurrentBackend backend)
{
    const auto preventsUpload = !SyncState::MissingValues(kind, backend).Names().isEmpty();
    if (preventsUpload)
        AnnounceIfVisible<UploadingDataToServerFailed>(kind, backend);
}

bool IsInSync(Kind kind, MyCurrentBackend backend)
{
    return !SyncState::NeedsFetch(kind, backend) && SyncState::MissingValues(kind, backend).Names().isEmpty();
}

bool MustSendRuns(Kind kind, MyCurrentBackend backend)
{
    return kind == Kind::UserData && IsInSync(kind, backend) && IsInSync(Kind::Statistics, backend)
        && !SyncState::MissingRuns(backend).isEmpty();
}

} // namespace

Routine MergeReceived(Kind kind, MyCurrentBackend backend, Json values)
{
    const auto unmerged = core.Create<UnmergedData>(kind, backend, values);
    const auto isMerged = [=] { return !unmerged; };
    co_await Until(isMerged);
}

void MergeReceivedSystem()
{
    constexpr int framesForFeaturesToApplyValues = 3;
    constexpr decltype(&MergeUserData) mergeByKind[] = {MergeUserData, MergeStatistics, MergeLooks};
    auto readyData = core.All<UnmergedData>();
    std::erase_if(readyData, MustWaitForOtherData);
    // Wait until the game's clock is set before merging, because some values depend on the date.
    const auto isServerTimeKnown = core.Is<ClockIsSet>();
    const auto isProfileUpToDate = !core.Has<ProfileChangePending>();
    if (readyData.empty() || !isServerTimeKnown || !isProfileUpToDate)
        return;
    SyncState::ReadProfileChanges();
    for (const auto received : readyData) {
        const auto [kind, backend, remote, receivedAt] = received.Get<UnmergedData>();
        const auto merge = mergeByKind[int(kind)];
        const auto hasChangedPlayer = merge(backend, remote);
        if (hasChangedPlayer)
            core.Replace<ProfileChangePending>(framesForFeaturesToApplyValues);
        received.Destroy();
    }
    syncHooks.ApplyUserData();
}

Routine Read(Kind kind, MyCurrentBackend backend, OnDone onDone, OnError onError)
{
    const Lock lock(kind, backend);
    co_await lock;
    co_await FetchAndMerge(kind, backend, onDone, onError);
}

Routine Write(Kind kind, MyCurrentBackend backend, Json offered, OnDone onDone, OnError onError, std::shared_ptr<bool> areStoredLocally)
{
    const Lock lock(kind, backend);
    co_await lock;
    const auto isUploadOfMissingValues = offered.Names().isEmpty();
    const auto needsNoSync = !isUploadOfMissingValues && UnsyncedOnly(offered) == offered;
    if (needsNoSync) {
        co_await Send(kind, backend, offered, onDone, onError);
        co_return;
    }
    if (SyncState::NeedsFetch(kind, backend))
        co_await FetchAndMerge(kind, backend, {}, onError);
    const auto hasFetchFailed = SyncState::NeedsFetch(kind, backend);
    if (hasFetchFailed)
        co_return AnnounceFailedFetch(kind, backend);
    const auto areAmongMissingValues = areStoredLocally && *areStoredLocally;
    if (areAmongMissingValues)
        offered = UnsyncedOnly(offered);
    auto values = SyncState::MissingValuesWith(kind, backend, offered);
    if (isUploadOfMissingValues && MustSendRuns(kind, backend))
        values.Set(SyncState::RunsKey, SyncState::MissingRuns(backend));
    if (values.Names().isEmpty())
        co_return CallIfSet(onDone);
    co_await SendAndConfirm(kind, backend, values, onDone, onError);
}

void WriteBehind(Kind kind, const Json& values)
{
    SyncState::ChangeLocal(kind, values);
    const auto unsynced = UnsyncedOnly(values);
    if (!unsynced.Names().isEmpty())
        WriteThrough(kind, unsynced, {}, {});
}

void WriteThrough(Kind kind, const Json& values, OnDone onDone, std::function<void(const QString&, const QString&)> onError)
{
    const auto areStoredLocally = std::make_shared<bool>(false);
    const auto succeedOnce = [=] {
        if (*areStoredLocally)
            return;
        *areStoredLocally = true;
        SyncState::ChangeLocal(kind, values);
        CallIfSet(onDone);
    };
    const auto errors = std::make_shared<QHash<MyCurrentBackend, QString>>();
    const auto failIfBothHaveFailed = [=] {
        if (errors->size() == std::ssize(backends))
            CallIfSet(onError, errors->value(MyCurrentBackend::Playfab), errors->value(MyCurrentBackend::Nakama));
    };
    for (const auto backend : backends) {
        const auto storeError = [=](const QString& message) {
            errors->insert(backend, message);
            failIfBothHaveFailed();
        };
        Write(kind, backend, values, succeedOnce, storeError, areStoredLocally).Detach();
    }
}

/// Returns whether an upload must wait. This only affects the player's name, avatar, title and border (`Kind::Looks`):
///
/// - The back end's user data must be applied first, because it unlocks the player's avatars and borders. The profile ignores an avatar or
///   border from the back end while it is locked. An upload at that time would replace it on the back end.
/// - While PlayFab is up, a name is only sent to Nakama after PlayFab has accepted it.
static bool MustPostpone(Kind kind, MyCurrentBackend backend)
{
    if (kind != Kind::Looks)
        return false;
    const auto isPlayFabConfirmingName
        = backend == MyCurrentBackend::Nakama && BackendService::IsPlayFabUp() && !IsInSync(kind, MyCurrentBackend::Playfab);
    return isPlayFabConfirmingName || !SyncState::HasReported(Kind::UserData, backend) || core.Has<ProfileChangePending>();
}

static bool MustUpload(Kind kind, MyCurrentBackend backend)
{
    const auto isUp = backend == MyCurrentBackend::Nakama ? BackendService::IsNakamaUp() : BackendService::IsPlayFabUp();
    if (!isUp || MustPostpone(kind, backend))
        return false;
    return !IsInSync(kind, backend) || MustSendRuns(kind, backend);
}

static Routine KeepUploading(Kind kind, MyCurrentBackend backend)
{
    constexpr float shortestPause = 2, longestPause = 30;
    const Json onlyMissingValues;
    float pause = 0;
    for (;;) {
        co_await Until([=] { return MustUpload(kind, backend); });
        const auto sent = co_await Ask<Done, QString>(
            [&](auto succeed, auto fail) { Write(kind, backend, onlyMissingValues, succeed, fail).Detach(); });
        pause = sent ? 0 : std::clamp(2 * pause, shortestPause, longestPause);
        co_await Seconds(pause);
    }
}

void StartUploads()
{
    for (const auto kind : SyncState::Kinds)
        for (const auto backend : backends)
            KeepUploading(kind, backend).Detach();
}

} // namespace AccountSync
