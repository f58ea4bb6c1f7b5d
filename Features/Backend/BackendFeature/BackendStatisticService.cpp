#include "Features/Backend/BackendFeature/BackendStatisticService.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Common/SharedServices/DebugService.h"

namespace BackendStatisticService {

using namespace Routing;
using BackendService::StartedOnNakama;

void SetOnNakama(const Statistics& updates, std::function<void()> result, Error error)
{
    const auto toBoards = [=] {
        Nakama_V2Service::instance().SendLeaderboard(Translation::UpdatesOf(updates));
        DebugService::Log("SendNakamaAsync");
        result();
    };
    SendStatisticToNakamaStorageAsync(updates, toBoards, error);
}

void AddOnNakama(const Statistics& changes, std::function<void()> result, Error error)
{
    const auto store = [=](const auto& totals) { SendStatisticToNakamaStorageAsync(Translation::MapOf(totals), result, error); };
    const auto readTotals = [=] { Nakama_V2Service::instance().GetLeaderboard(changes.keys(), store, error); };
    Nakama_V2Service::instance().SendLeaderboard(Translation::UpdatesOf(changes), readTotals, error);
}

static void AddOnPlayFab(const Statistics& changes, std::function<void()> result, Error error)
{
    PlayFabClientAPI::UpdatePlayerStatistics(
        {Translation::UpdatesOf(changes)}, [result](const auto&) { Tell(result); }, AsText(error));
}

/// One that was never written is 0.
static void ReadTotals(MyCurrentBackend backend, const QStringList& names, Callback<Statistics> result, Error error)
{
    const auto take = [=](const auto& list) {
        const auto found = Translation::MapOf(list);
        Statistics totals;
        for (const auto& name : names)
            totals[name] = found.value(name);
        result(totals);
    };
    if (backend == MyCurrentBackend::Nakama)
        return Nakama_V2Service::instance().GetLeaderboard(names, take, error);
    // There PlayFab's calls lead to Nakama, whose boards would get the changes a second time.
    if (StartedOnNakama())
        return Refuse(error);
    PlayFabClientAPI::GetPlayerStatistics(
        {names}, [take](const auto& answer) { take(answer.Statistics); }, AsText(error));
}

Routine AddBacklog(MyCurrentBackend backend, QStringList names, std::function<void()> result, Error error)
{
    const auto totals = co_await Ask<Statistics, QString>([&](auto succeed, auto fail) { ReadTotals(backend, names, succeed, fail); });
    if (!totals)
        co_return Tell(error, totals.Error);
    const auto add = backend == MyCurrentBackend::Nakama ? AddOnNakama : AddOnPlayFab;
    const auto changes = Backlog::BeginAdding(backend, *totals);
    const auto added = co_await Ask<Done, QString>([&](auto succeed, auto fail) { add(changes, succeed, fail); });
    if (!added)
        co_return Tell(error, added.Error);
    Backlog::NoteAdded(backend, names);
    Tell(result);
}

void SendStatistic(const Statistics& updates, std::function<void()> result, Error error)
{
    const auto succeed = [result] {
        DebugService::Log("✅ Overall success (at least one backend succeeded).");
        Tell(result);
    };
    const auto fail = [error](const QString& ofPlayFab, const QString& ofNakama) {
        const auto named = [](const QString& message) { return message.isEmpty() ? QString("Unknown") : message; };
        const QString message = "❌ Both backends failed. PlayFab: " + named(ofPlayFab) + ", Nakama: " + named(ofNakama);
        DebugService::LogError(message);
        Tell(error, message);
    };
    const DualWrite write(2, succeed, fail);
    const auto receipt = Backlog::Announce(updates);
    const auto onNakama = [=] {
        receipt(MyCurrentBackend::Nakama);
        write.Success()();
    };
    const auto taken = [=](const auto&) {
        if (!StartedOnNakama())
            receipt(MyCurrentBackend::Playfab);
        DebugService::Log("✅ PlayFab statistics sent successfully.");
        write.Success()();
    };
    const auto refused = [write](const PlayFabError& failure) {
        DebugService::LogError("⚠️ PlayFab error: " + failure.ErrorMessage);
        write.PlayFabFailure()(failure);
    };
    PlayFabClientAPI::UpdatePlayerStatistics({Translation::UpdatesOf(updates)}, taken, refused);
    SetOnNakama(updates, onNakama, write.NakamaFailure());
}

void SendStatisticToNakamaStorageAsync(const Statistics& updates, std::function<void()> result, Error error)
{
    Nakama_V2Service::Texts texts;
    for (const auto& [name, value] : updates.asKeyValueRange())
        texts[name] = QString::number(value);
    Nakama_V2Service::instance().SetUserData(texts, "Statistic", std::move(result), std::move(error));
}

/// A read refreshes the profile too, unless that would take back what is still to be uploaded.
static void ReadFromNakama(Callback<Statistics> result, Error error)
{
    const auto take = [result](const Nakama_V2Service::Records& records) {
        const auto values = Nakama_V2Service::NumbersOf(records);
        Tell(result, Backlog::Completed(MyCurrentBackend::Nakama, values));
        if (const auto nakama = core.Holder<NakamaEntity>(); !nakama.Is<StatisticsTaken>() || !PlayerProfile::IsAhead())
            nakama.Replace<PlayerStatistics>(values);
    };
    const auto failUnlessEmpty
        = [=](const QString& message) { message == Nakama_V2Service::NoDataFound ? Tell(result, Statistics()) : Tell(error, message); };
    DebugService::Log("Backend : 1");
    Nakama_V2Service::instance().GetStatisticsUserData(take, failUnlessEmpty);
}

void GetPlayerStatistics(const QStringList& names, Callback<Statistics> result, Error error)
{
    const auto take = [result](const auto& answer) {
        const auto values = Translation::MapOf(answer.Statistics);
        Tell(result, StartedOnNakama() ? values : Backlog::Completed(MyCurrentBackend::Playfab, values));
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::GetPlayerStatistics({names}, take, AsText(error));
    case MyCurrentBackend::Nakama:
        return ReadFromNakama(result, error);
    case MyCurrentBackend::NotConnection:
        return Refuse(error);
    }
}

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> result, Error error)
{
    const auto translate = [result](const Nakama::ApiLeaderboardRecordList& list) {
        Nakama_V2Service::instance().TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(list, result);
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::GetLeaderboard(request, result, AsText(error));
    case MyCurrentBackend::Nakama:
        return Nakama_V2Service::instance().GetLeaderboard(request.StatisticName, request.MaxResultsCount.value_or(10), translate, error);
    case MyCurrentBackend::NotConnection:
        return Refuse(error);
    }
}

void GetLeaderboardAroundPlayer(
    const PlayFab::GetLeaderboardAroundPlayerRequest& request, Callback<PlayFab::GetLeaderboardAroundPlayerResult> result, Error error)
{
    using Around = PlayFab::GetLeaderboardAroundPlayerResult;
    const auto take = [result](int rank, qint64 score) {
        Tell(result, Around{{{.PlayFabId = BackendService::LocalId(), .StatValue = static_cast<int>(score), .Position = rank}}});
    };
    const auto failUnlessEmpty
        = [=](const QString& message) { message == Nakama_V2Service::NoRecordFound ? Tell(result, Around()) : Tell(error, message); };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::GetLeaderboardAroundPlayer(request, result, AsText(error));
    case MyCurrentBackend::Nakama:
        return Nakama_V2Service::instance().GetLeaderboardAroundPlayer(request.StatisticName, take, failUnlessEmpty);
    case MyCurrentBackend::NotConnection:
        return Refuse(error);
    }
}

std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around)
{
    for (const auto& entry : around.Leaderboard)
        if (entry.PlayFabId == BackendService::LocalId() && !entry.HasNoScore())
            return entry;
    return std::nullopt;
}

int RankOf(const PlayFab::PlayerLeaderboardEntry& entry)
{
    return entry.Position + (BackendService::CurrentBackend() == MyCurrentBackend::Playfab ? 1 : 0);
}

} // namespace BackendStatisticService
