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

/// A back end has told this, and it has not gone through the memory yet.
struct Told {
    using Kind = Core<>;
    SyncState::Kind Of;
    MyCurrentBackend By;
    Json Value;
    double Since = Clock::Now();
};

namespace AccountSync {

namespace {

using Routing::AsText;
using OnDone = std::function<void()>;
using OnError = Callback<QString>;
using BackendStatisticService::Statistics;

constexpr MyCurrentBackend backends[] = {MyCurrentBackend::Playfab, MyCurrentBackend::Nakama};

bool IsUp(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Nakama ? BackendService::IsNakamaUp() : BackendService::IsPlayFabUp();
}

// The calls themselves

void FetchUserData(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    const auto take = [result](const PlayFab::GetUserDataResult& answer) { result(Translation::MapOf(answer.Data)); };
    Routing::Route(backend, &PlayFab::Client::GetUserData, &NakamaAsPlayFab::GetUserData, {}, take, AsText(error));
}

void FetchStatistics(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    const auto take = [result](const PlayFab::GetPlayerStatisticsResult& answer) {
        result(Translation::TextsOf(Translation::MapOf(answer.Statistics)));
    };
    Routing::Route(backend, &PlayFab::Client::GetPlayerStatistics, &NakamaAsPlayFab::GetPlayerStatistics, {}, take, AsText(error));
}

void SendUserData(MyCurrentBackend backend, const Json& values, OnDone result, OnError error)
{
    // PlayFab takes more than ten keys in several parts, and the game may end between them. The revision says that all has arrived,
    // so it goes last.
    constexpr int mostAtOnce = 9;
    if (backend == MyCurrentBackend::Playfab && values.Has(SyncState::Revision) && values.Names().size() > mostAtOnce) {
        auto others = values;
        others.Remove(SyncState::Revision);
        const auto sendRevision = [=] { SendUserData(backend, {{SyncState::Revision, values[SyncState::Revision]}}, result, error); };
        return SendUserData(backend, others, sendRevision, error);
    }
    PlayFab::UpdateUserDataRequest request{.Permission = PlayFab::UserDataPermission::Public};
    request.Data.insert(SyncState::TimeOnline, VlDateTime::Now().ToNewString());
    for (const auto& [key, value] : values.Members()) {
        if (value.IsNull())
            request.KeysToRemove.append(key);
        else // Nakama refuses everything for one such character, and an opponent can have it in his id.
            request.Data.insert(key, value.Text().remove(QChar::Null));
    }
    const auto taken = [result](const PlayFab::UpdateUserDataResult&) { result(); };
    Routing::Route(backend, &PlayFab::Client::UpdateUserData, &NakamaAsPlayFab::UpdateUserData, request, taken, AsText(error));
}

/// Statistics that a back end adds up are sent as the difference. Nakama gets them for its boards, and all as stored values, which
/// are what the game reads. If a board fails, the write has succeeded all the same, unless that board adds up: so these come last.
/// Revisions have no board.
void SendStatistics(MyCurrentBackend backend, const Json& statistics, OnDone result, OnError error)
{
    const auto all = syncHooks.FromMergeable(statistics);
    const auto there = syncHooks.FromMergeable(SyncState::RemoteValues(Kind::Statistics, backend));
    auto values = all;
    Statistics changes;
    for (const auto& name : Translation::Sums)
        if (const auto change = values.take(name) - there.value(name); all.contains(name) && change != 0)
            changes[name] = change;
    if (backend == MyCurrentBackend::Playfab) {
        values.insert(changes);
        return PlayFabClientAPI::Client().UpdatePlayerStatistics(
            {Translation::UpdatesOf(values)}, [result](const auto&) { result(); }, AsText(error));
    }
    values.remove(SyncState::Revision);
    auto& nakama = Nakama_V2Service::instance();
    nakama.SendLeaderboard(Translation::UpdatesOf(values));
    const auto addUp = [=, &nakama] { nakama.SendLeaderboard(Translation::UpdatesOf(changes), result, error); };
    nakama.SetUserData(Translation::TextsOf(all), "Statistic", addUp, error);
}

// The name and the looks

/// The revision of the name and looks that a back end tells this installation for the first time, as accounts have no place for
/// one. PlayFab's count more than Nakama's, and a name that the player has given up counts least.
int FirstRevisionOf(const QString& name, MyCurrentBackend backend)
{
    const auto isFormer = AccountNames::FormerNames().contains(name), isAtPlayFab = backend == MyCurrentBackend::Playfab;
    return isFormer ? 1 + isAtPlayFab : 3 + isAtPlayFab;
}

void FetchLooks(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    const auto take = [=](const PlayFab::GetPlayerProfileResult& answer) {
        const auto& [id, name, avatar] = answer.PlayerProfile;
        if (name.isEmpty())
            return result(Json::Object());
        const auto there = SyncState::RemoteValues(Kind::Looks, backend);
        const auto revision = there.IsNull() ? Json(FirstRevisionOf(name, backend)) : there[SyncState::Revision];
        result({{"Name", name}, {"Avatar", avatar}, {SyncState::Revision, revision}});
    };
    const auto id = backend == MyCurrentBackend::Playfab ? core.Holder<Playfab>().Get<PlayfabId>().value : QString();
    Routing::Route(backend, &PlayFab::Client::GetPlayerProfile, &NakamaAsPlayFab::GetPlayerProfile, {id}, take, AsText(error));
}

/// If PlayFab refuses the name itself, it is of no use to try it again, so the player gets another one.
void SendNameToPlayFab(const QString& name, OnDone result, OnError error)
{
    const auto failed = [=](const PlayFabError& failure) {
        using enum PlayFab::ErrorCode;
        if (failure.Error == NameNotAvailable || failure.Error == ProfaneDisplayName || failure.Error == InvalidParams)
            core.Create<NameRefused>(name);
        error(failure.ErrorMessage);
    };
    PlayFabClientAPI::Client().UpdateUserTitleDisplayName({name}, [result](const auto&) { result(); }, failed);
}

void SendLooks(MyCurrentBackend backend, const Json& looks, OnDone result, OnError error)
{
    const auto name = looks["Name"].Text(), avatar = looks["Avatar"].Text();
    if (backend == MyCurrentBackend::Nakama)
        return Nakama_V2Service::instance().UpdateUserProfile(name, avatar, [result](const auto&) { result(); }, error);
    const auto sendName = [=] { name.isEmpty() ? result() : SendNameToPlayFab(name, result, error); };
    if (avatar.isEmpty())
        sendName();
    else
        PlayFabClientAPI::Client().UpdateAvatarUrl({avatar}, [sendName](const auto&) { sendName(); }, AsText(error));
}

// What a back end has told goes through the memory, and then to the features. These say whether the player now has anything else.

/// Gives the features what the player has, and with it the orders of the current back end.
bool HearUserData(MyCurrentBackend backend, const Json& told)
{
    // The order to change Nakama's boards is read from here, whichever back end is the current one.
    BackendService::LoginOf(backend).Replace<UserData>(told.TextMap());
    const auto hasNews = SyncState::MergeFrom(Kind::UserData, backend, told) != SyncState::MergeResult::Unchanged;
    auto data = SyncState::Local(Kind::UserData).TextMap();
    const auto size = data.size();
    for (const auto& order : SyncState::AdminCommandKeys)
        if (told.Has(order) && backend == BackendService::CurrentBackend())
            data.insert(order, told[order].Text());
    if (!hasNews && data.size() == size && core.Holder<Backend>().Has<UserData>())
        return false;
    // The features don't read again what they already show, as the player may change it before they do.
    for (const auto& [key, value] : syncHooks.ProfileValues(Kind::UserData, {}).Members())
        if (data.value(key) == value.Text())
            data.remove(key);
    core.Holder<Backend>().Replace<UserData>(data);
    return hasNews;
}

bool HearStatistics(MyCurrentBackend backend, const Json& told)
{
    const auto news = SyncState::MergeFrom(Kind::Statistics, backend, Translation::AllOf(told));
    const auto shown = core.Holder<Backend>();
    if (news == SyncState::MergeResult::Unchanged && shown.Has<PlayerStatistics>())
        return false;
    shown.Replace<PlayerStatistics>(syncHooks.FromMergeable(SyncState::Local(Kind::Statistics)));
    syncHooks.ApplyToProfile(Kind::Statistics, news == SyncState::MergeResult::Forced);
    return news != SyncState::MergeResult::Unchanged;
}

bool HearLooks(MyCurrentBackend backend, const Json& told)
{
    const auto hasNews = SyncState::MergeFrom(Kind::Looks, backend, told) != SyncState::MergeResult::Unchanged;
    if (hasNews)
        syncHooks.ApplyToProfile(Kind::Looks, false);
    return hasNews;
}

// In line

/// Asks for all that is there, and gives the player what is new in it.
Routine Learn(Kind kind, MyCurrentBackend backend, OnDone result, OnError error)
{
    constexpr decltype(&FetchUserData) fetches[] = {FetchUserData, FetchStatistics, FetchLooks};
    const auto fetch = fetches[int(kind)];
    const auto told = co_await Ask<Json, QString>([&](auto succeed, auto fail) { fetch(backend, succeed, fail); });
    if (!told)
        co_return CallIfSet(error, told.Error);
    co_await ApplyReceived(kind, backend, *told);
    CallIfSet(result);
}

/// Waits until the disk has the note of what is sent, without which a later run couldn't judge what the back end tells. A full disk
/// only delays the sending, and a slow one gets more time.
Routine WaitForPreferences()
{
    for (const auto start = Clock::Now(); !Preferences::AreSaved() && Clock::Now() < start + (Preferences::HaveFailed() ? 1 : 8);)
        co_await NextFrame();
}

/// Tells how an upload goes, if the player is to see that: he is shown the uploads of statistics to the current back end.
template <class Event>
void Announce(Kind kind, MyCurrentBackend backend)
{
    if (kind == Kind::Statistics && backend == BackendService::CurrentBackend())
        core.Create<Event>();
}

Routine Send(Kind kind, MyCurrentBackend backend, Json values, OnDone result, OnError error)
{
    static constexpr decltype(&SendUserData) sends[] = {SendUserData, SendStatistics, SendLooks};
    co_await WaitForPreferences();
    Announce<UploadingDataToServerStarted>(kind, backend);
    // Waits however long it takes: a write that was given up here, but is taken after all, would count twice.
    const auto taken = co_await Ask<Done, QString>([&](auto succeed, auto fail) { sends[int(kind)](backend, values, succeed, fail); });
    taken ? Announce<UploadingDataToServerFinished>(kind, backend) : Announce<UploadingDataToServerFailed>(kind, backend);
    taken ? CallIfSet(result) : CallIfSet(error, taken.Error);
}

bool IsEven(Kind kind, MyCurrentBackend backend)
{
    return !SyncState::NeedsFetch(kind, backend) && SyncState::MissingValues(kind, backend).Names().isEmpty();
}

/// Once everything has arrived, the user data also get the runs in which it was done.
bool AreRunsDue(Kind kind, MyCurrentBackend backend)
{
    return kind == Kind::UserData && IsEven(kind, backend) && IsEven(Kind::Statistics, backend)
        && !SyncState::MissingRuns(backend).isEmpty();
}

} // namespace

Routine ApplyReceived(Kind kind, MyCurrentBackend backend, Json told)
{
    const auto telling = core.Create<Told>(kind, backend, told);
    co_await Until([=] { return !telling; });
}

void ApplyReceivedSystem()
{
    constexpr int framesToTakeIn = 3;
    constexpr double patience = 8;
    auto tellings = core.All<Told>();
    // What the current back end tells comes first, and user data come before statistics, unless that takes too long.
    std::erase_if(tellings, [current = BackendService::CurrentBackend()](CoreEntity telling) {
        const auto& [kind, backend, told, since] = telling.Get<Told>();
        const auto isEarly = !SyncState::HasReported(kind, current) && backend != current;
        const auto isUnknown = kind == Kind::Statistics && SyncState::NeedsRuns(kind) && !SyncState::HasReported(Kind::UserData, backend);
        return kind != Kind::Looks && (isEarly || isUnknown) && Clock::Now() < since + patience;
    });
    // Waits for the server's time, as much is judged by the day, and until earlier news have settled: before that the profile isn't
    // what the player has.
    if (tellings.empty() || !core.Is<ClockIsSet>() || core.Has<ProfileChangePending>())
        return;
    SyncState::ReadProfileChanges();
    for (const auto telling : tellings) {
        constexpr decltype(&HearUserData) hears[] = {HearUserData, HearStatistics, HearLooks};
        const auto [kind, backend, told, since] = telling.Get<Told>();
        if (hears[int(kind)](backend, told))
            core.Replace<ProfileChangePending>(framesToTakeIn);
        telling.Destroy();
    }
    // The features read the user data by themselves. This is for what needs those of both back ends.
    syncHooks.ApplyToProfile(Kind::UserData, false);
}

Routine Read(Kind kind, MyCurrentBackend backend, OnDone result, OnError error)
{
    const Lock turn(kind, backend);
    co_await turn;
    co_await Learn(kind, backend, result, error);
}

Routine Write(Kind kind, MyCurrentBackend backend, Json offered, OnDone result, OnError error, std::function<bool()> isTaken)
{
    const Lock turn(kind, backend);
    co_await turn;
    const auto names = offered.Names();
    if (!names.isEmpty() && std::ranges::none_of(names, SyncState::IsSynced)) {
        co_await Send(kind, backend, offered, result, error);
        co_return;
    }
    if (SyncState::NeedsFetch(kind, backend))
        co_await Learn(kind, backend, {}, error);
    if (SyncState::NeedsFetch(kind, backend)) {
        if (!SyncState::MissingValues(kind, backend).Names().isEmpty())
            Announce<UploadingDataToServerFailed>(kind, backend);
        co_return;
    }
    // The player may have more by now.
    if (isTaken && isTaken())
        for (const auto& name : names)
            if (SyncState::IsSynced(name))
                offered.Remove(name);
    const auto values = AreRunsDue(kind, backend) && names.isEmpty() ? Json{{SyncState::Runs, SyncState::MissingRuns(backend)}}
                                                                     : SyncState::MissingValuesWith(kind, backend, offered);
    if (values.Names().isEmpty())
        co_return CallIfSet(result);
    SyncState::MarkSent(kind, backend, values);
    const auto taken = [=] {
        SyncState::MarkConfirmed(kind, backend, values);
        CallIfSet(result);
    };
    co_await Send(kind, backend, values, taken, error);
}

void WriteBehind(Kind kind, const Json& values)
{
    SyncState::ChangeLocal(kind, values);
    auto others = values;
    for (const auto& name : values.Names())
        if (SyncState::IsSynced(name))
            others.Remove(name);
    if (!others.Names().isEmpty())
        WriteThrough(kind, others, {}, {});
}

void WriteThrough(Kind kind, const Json& values, OnDone result, std::function<void(const QString&, const QString&)> error)
{
    struct Answers {
        int Left = 2;
        QString Errors[2];
    };
    const auto answers = std::make_shared<Answers>();
    const auto taken = [=] {
        if (std::exchange(answers->Left, 0) == 0)
            return;
        SyncState::ChangeLocal(kind, values);
        CallIfSet(result);
    };
    for (const auto backend : backends) {
        const auto refused = [=](const QString& message) {
            answers->Errors[int(backend)] = message;
            if (--answers->Left == 0)
                CallIfSet(error, answers->Errors[0], answers->Errors[1]);
        };
        Write(kind, backend, values, taken, refused, [=] { return answers->Left == 0; }).Detach();
    }
}

/// Name and looks wait until the back end has told what the player owns. Nakama's also wait until PlayFab has taken the name.
static bool MustWait(Kind kind, MyCurrentBackend backend)
{
    if (kind != Kind::Looks)
        return false;
    const auto isPlayFabDeciding
        = backend == MyCurrentBackend::Nakama && BackendService::IsPlayFabUp() && !IsEven(kind, MyCurrentBackend::Playfab);
    return isPlayFabDeciding || !SyncState::HasReported(Kind::UserData, backend) || core.Has<ProfileChangePending>();
}

/// Sends the back end whatever it lacks, as long as the game runs.
static Routine Deliver(Kind kind, MyCurrentBackend backend)
{
    constexpr float shortest = 2, longest = 30;
    for (float pause = 0;;) {
        co_await Until([=] { return IsUp(backend) && (!IsEven(kind, backend) || AreRunsDue(kind, backend)) && !MustWait(kind, backend); });
        const auto taken = co_await Ask<Done, QString>([&](auto succeed, auto fail) { Write(kind, backend, {}, succeed, fail).Detach(); });
        pause = taken ? 0 : std::clamp(2 * pause, shortest, longest);
        co_await Seconds(pause);
    }
}

void StartUploads()
{
    for (const auto kind : SyncState::Kinds)
        for (const auto backend : backends)
            Deliver(kind, backend).Detach();
}

} // namespace AccountSync
