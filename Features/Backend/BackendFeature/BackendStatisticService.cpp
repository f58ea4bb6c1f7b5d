/*
 * Passes the player's statistics to `AccountSync` and fetches leaderboards directly from the
 * current back end. Statistics are converted with `ToMergeable` before they are written and with
 * `FromMergeable` when they are returned, so callers of the read and write functions see plain
 * numbers. Leaderboards bypass the synchronisation and its local values, and Nakama's answers are
 * turned into PlayFab's result types.
 */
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

// Reads the mergeable form directly, without `FromMergeable`.
int Stored(const QString& name)
{
    return SyncState::LocalValues(SyncState::Kind::Statistics)[name].Int();
}

void SendStatistic(const Statistics& updates, std::function<void()> onDone, Error onError)
{
    const auto fail = [onError](const QString& playFabError, const QString& nakamaError) {
        // An empty error text becomes "Unknown". With no text from PlayFab and "timeout" from
        // Nakama, the message ends in "PlayFab: Unknown, Nakama: timeout".
        const auto orUnknown = [](const QString& error) { return error.isEmpty() ? QString("Unknown") : error; };
        const QString message = "❌ Both backends failed. PlayFab: " + orUnknown(playFabError) + ", Nakama: " + orUnknown(nakamaError);
        DebugService::LogError(message);
        CallIfSet(onError, message);
    };
    AccountSync::WriteThrough(SyncState::Kind::Statistics, syncHooks.ToMergeable(updates), std::move(onDone), fail);
}

void GetPlayerStatistics(Callback<Statistics> onResult, Error onError)
{
    // The local values are looked up only when the read is done. Taken any earlier, they would
    // lack what the merge has just added.
    const auto passLocal
        = [onResult] { CallIfSet(onResult, syncHooks.FromMergeable(SyncState::LocalValues(SyncState::Kind::Statistics))); };
    const auto backend = BackendService::CurrentBackend();
    if (backend == MyCurrentBackend::NotConnection)
        FailWithoutConnection(onError);
    else
        AccountSync::Read(SyncState::Kind::Statistics, backend, passLocal, onError).Detach();
}

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> onResult, Error onError)
{
    const auto passBoard = [onResult](const Nakama::ApiLeaderboardRecordList& list) {
        Nakama_V2Service::instance().TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(list, onResult);
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::Client().GetLeaderboard(request, onResult, AsText(onError));
    case MyCurrentBackend::Nakama:
        // Only the statistic's name and the limit are passed to Nakama. Without a limit in the
        // request, 10 entries are requested.
        return Nakama_V2Service::instance().GetLeaderboard(request.StatisticName, request.MaxResultsCount.value_or(10), passBoard, onError);
    case MyCurrentBackend::NotConnection:
        return FailWithoutConnection(onError);
    }
}

void GetLeaderboardAroundPlayer(
    const PlayFab::GetLeaderboardAroundPlayerRequest& request, Callback<PlayFab::GetLeaderboardAroundPlayerResult> onResult, Error onError)
{
    using Around = PlayFab::GetLeaderboardAroundPlayerResult;
    // The id is copied because the answer arrives after `request` may have gone. A player without
    // a record gets an empty leaderboard, not an error.
    const auto passOwnEntry = [onResult, id = request.PlayFabId](const std::optional<Nakama::ApiLeaderboardRecord>& record) {
        if (!record)
            return CallIfSet(onResult, Around());
        const auto rank = static_cast<int>(record->Rank), score = static_cast<int>(record->Score);
        CallIfSet(onResult, Around{{{.PlayFabId = id, .StatValue = score, .Position = rank}}});
    };
    switch (BackendService::CurrentBackend()) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::Client().GetLeaderboardAroundPlayer(request, onResult, AsText(onError));
    case MyCurrentBackend::Nakama:
        return Nakama_V2Service::instance().GetLeaderboardAroundPlayer(request.StatisticName, passOwnEntry, onError);
    case MyCurrentBackend::NotConnection:
        return FailWithoutConnection(onError);
    }
}

std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around)
{
    // On Nakama, the entry carries the id from the request, so it is found only if the request
    // named the local player's id.
    for (const auto& entry : around.Leaderboard)
        if (entry.PlayFabId == BackendService::LocalId() && !entry.HasNoScore())
            return entry;
    return std::nullopt;
}

int RankOf(const PlayFab::PlayerLeaderboardEntry& entry)
{
    // PlayFab's first place has position 0, which becomes 1, while Nakama's is already 1. Call
    // this before the current back end can change, or the rank may be off by one.
    const auto isCountedFromZero = BackendService::CurrentBackend() == MyCurrentBackend::Playfab;
    return isCountedFromZero ? entry.Position + 1 : entry.Position;
}

} // namespace BackendStatisticService
