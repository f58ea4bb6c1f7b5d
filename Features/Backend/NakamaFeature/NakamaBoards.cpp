#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/SharedServices/DebugService.h"

/// Its board adds every score to the stored one; all others replace it. That of "MutedMark" does so only here.
static bool AddsUp(const QString& statisticName)
{
    return Translation::Sums.contains(statisticName) || statisticName == "MutedMark";
}

void Nakama_V2Service::GetLeaderboard(
    const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error)
{
    if (ConnectedOrTell(error))
        _client->ListLeaderboardRecords(BoardOf(statisticName), maxResults, result, Telling(error, "Error getting leaderboard: "));
}

/// The server refuses a negative score.
static Nakama::LeaderboardRecordWrite RecordOf(const PlayFab::StatisticUpdate& statistic)
{
    if (statistic.Value < 0 && AddsUp(statistic.StatisticName))
        return {-qint64{statistic.Value}, Nakama::ApiOperator::Decrement};
    return {std::max(statistic.Value, 0), Nakama::ApiOperator::NoOverride};
}

void Nakama_V2Service::WriteScore(const QString& statisticName, const Nakama::LeaderboardRecordWrite& record, OnDone done, OnError error)
{
    const auto written = [done](const Nakama::ApiLeaderboardRecord&) { done(); };
    _client->WriteLeaderboardRecord(BoardOf(statisticName), record, written, Telling(error));
}

void Nakama_V2Service::SetScore(const PlayFab::StatisticUpdate& statistic, OnDone result, OnError error)
{
    if (ConnectedOrTell(error))
        WriteScore(statistic.StatisticName, {std::max(statistic.Value, 0), Nakama::ApiOperator::Set}, result, error);
}

void Nakama_V2Service::SendLeaderboard(const Statistics& statistics, OnDone result, OnError error)
{
    if (!Connected())
        return FailLater(error, "❌ User is not authenticated with Nakama.");
    if (statistics.isEmpty())
        return NetworkClock::After(0, this, [result] { CallIfSet(result); });

    const auto open = std::make_shared<qsizetype>(statistics.size());
    const auto failures = std::make_shared<QStringList>();
    const auto finishOne = [=] {
        if (--*open == 0)
            failures->isEmpty() ? CallIfSet(result) : CallIfSet(error, failures->join('\n'));
    };
    for (const auto& statistic : statistics)
        WriteScore(statistic.StatisticName, RecordOf(statistic), finishOne, [=](const QString& message) {
            failures->append("❌ Failed to send " + statistic.StatisticName + ": " + message);
            finishOne();
        });
}

void Nakama_V2Service::GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> result, OnError error)
{
    if (ConnectedOrTell(error))
        ReadOwnScores(statisticNames, result, error).Detach();
}

Routine Nakama_V2Service::ReadOwnScores(QStringList statisticNames, Callback<Statistics> result, OnError error)
{
    if (statisticNames.isEmpty())
        co_await NextFrame();
    // All at once: one after the other would take too long on a slow line.
    std::vector<Task<Nakama::ApiLeaderboardRecordList, Nakama::ApiError>> boards;
    for (const auto& name : statisticNames)
        boards.push_back(Ask<Nakama::ApiLeaderboardRecordList, Nakama::ApiError>(
            [&](auto succeed, auto fail) { _client->ListLeaderboardRecordsAroundOwner(BoardOf(name), UserId(), 1, succeed, fail); }));
    Statistics scores;
    for (const auto& name : statisticNames) {
        const auto around = co_await boards[scores.size()];
        if (!around)
            co_return Logging("[Leaderboard] Error fetching leaderboard for '" + name + "': ", error)(around.Error);
        const auto mine = std::ranges::find(around->Records, UserId(), &Nakama::ApiLeaderboardRecord::OwnerId);
        const bool hasRecord = mine != around->Records.end();
        if (!hasRecord)
            DebugService::Log("[Leaderboard] No record found for '" + name + "'");
        scores.append({name, hasRecord ? static_cast<int>(mine->Score) : 0});
    }
    CallIfSet(result, scores);
}

void Nakama_V2Service::GetLeaderboardAroundPlayer(
    const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> result, OnError error)
{
    const auto read = [=](const Nakama::ApiLeaderboardRecordList& list) {
        CallIfSet(result, list.Records.isEmpty() ? std::nullopt : std::optional(list.Records.first()));
    };
    const auto fail = Logging("Error getting leaderboard : ", error);
    if (ConnectedOrTell(error))
        _client->ListLeaderboardRecordsAroundOwner(BoardOf(statisticName), UserId(), 1, read, fail);
}

void Nakama_V2Service::TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
    const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> result)
{
    QStringList owners;
    for (const auto& record : list.Records)
        owners.append(record.OwnerId);
    owners.removeDuplicates();
    GetProfilesForUsers(owners, [=](const Profiles& profiles) {
        PlayFab::GetLeaderboardResult board;
        for (const auto& record : list.Records) {
            auto profile = profiles.value(record.OwnerId, {.AvatarUrl = DefaultAvatarUrl});
            if (profile.DisplayName.trimmed().isEmpty())
                profile.DisplayName = "ناشناس";
            board.Leaderboard.append({.PlayFabId = record.OwnerId,
                .DisplayName = profile.DisplayName,
                .StatValue = std::in_range<int>(record.Score) ? static_cast<int>(record.Score) : 0,
                .Position = record.Rank > 0 ? static_cast<int>(record.Rank) : 1000,
                .Profile = profile});
        }
        CallIfSet(result, board);
    });
}

void Nakama_V2Service::CreatePermanentLeaderboard()
{
    CreateLeaderboard("permanent", "MMRS5_V3", "permanent leaderboard RPC result: ");
}

void Nakama_V2Service::CreateWeeklyLeaderboard()
{
    CreateLeaderboard("weekly", "WeeklyMMR_V3", "Weekly leaderboard RPC result: ");
}

void Nakama_V2Service::CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success)
{
    const auto fail = [=](const QString& message) { DebugService::LogError("Error creating " + kind + " leaderboard: " + message); };
    const auto created = [=](const QString& payload) { DebugService::Log(success + payload); };
    const Json payload{{"leaderboard_id", BoardOf(statisticName)}};
    if (ConnectedOrTell(fail))
        _client->Rpc("create_" + kind + "_leaderboard", payload.WriteText(), created, Telling(fail));
}
