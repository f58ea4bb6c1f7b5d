#include "Features/Backend/BackendFeature/BackendStatisticService.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/AccountSync.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Common/SharedServices/DebugService.h"

namespace BackendStatisticService {

using namespace Routing;

void SendStatistic(const Statistics& updates)
{
    AccountSync::WriteBehind(SyncState::Kind::Statistics, syncHooks.ToMergeable(updates));
}

int Stored(const QString& name)
{
    return SyncState::LocalValues(SyncState::Kind::Statistics)[name].Int();
}

void SendStatistic(const Statistics& updates, std::function<void()> result, Error error)
{
    const auto fail = [error](const QString& ofPlayFab, const QString& ofNakama) {
        const auto named = [](const QString& message) { return message.isEmpty() ? QString("Unknown") : message; };
        const QString message = "❌ Both backends failed. PlayFab: " + named(ofPlayFab) + ", Nakama: " + named(ofNakama);
        DebugService::LogError(message);
        CallIfSet(error, message);
    };
    AccountSync::WriteThrough(SyncState::Kind::Statistics, syncHooks.ToMergeable(updates), std::move(result), fail);
}

void GetPlayerStatistics(Callback<Statistics> result, Error error)
{
    const auto tell = [result] { CallIfSet(result, syncHooks.FromMergeable(SyncState::LocalValues(SyncState::Kind::Statistics))); };
    if (const auto backend = BackendService::CurrentBackend(); backend == MyCurrentBackend::NotConnection)
        Refuse(error);
    else
        AccountSync::Read(SyncState::Kind::Statistics, backend, tell, error).Detach();
}

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> result, Error error)
{
    const auto translate = [result](const Nakama::ApiLeaderboardRecordList& list) {
        Nakama_V2Service::instance().TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(list, result);
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::Client().GetLeaderboard(request, result, AsText(error));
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
    const auto take = [result, id = request.PlayFabId](const std::optional<Nakama::ApiLeaderboardRecord>& record) {
        if (!record)
            return CallIfSet(result, Around());
        const auto rank = static_cast<int>(record->Rank), score = static_cast<int>(record->Score);
        CallIfSet(result, Around{{{.PlayFabId = id, .StatValue = score, .Position = rank}}});
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::Client().GetLeaderboardAroundPlayer(request, result, AsText(error));
    case MyCurrentBackend::Nakama:
        return Nakama_V2Service::instance().GetLeaderboardAroundPlayer(request.StatisticName, take, error);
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
