/*
 * Writes the player's scores to Nakama leaderboards, reads records back, and converts record lists
 * to PlayFab's form. A statistic's name is turned into the id of its board by `BoardIdOf`. The
 * methods that start requests check the connection first, because helpers such as `WriteScore` and
 * `ReadOwnScores` use the client without checking it. Answers come later through callbacks, and
 * where several requests belong together, they are combined into one answer.
 */
#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/SharedServices/DebugService.h"

/// Returns whether the statistic's leaderboard adds each new score to the stored one, instead of replacing it. "MutedMark" isn't one of
/// the `SummedStatistics`, because it is added up on Nakama but not on PlayFab.
static bool AddsUp(const QString& statisticName)
{
    return Translation::SummedStatistics.contains(statisticName) || statisticName == "MutedMark";
}

void Nakama_V2Service::GetLeaderboard(
    const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> onResult, OnError onError)
{
    if (ConnectedOrFail(onError))
        _client->ListLeaderboardRecords(
            BoardIdOf(statisticName), maxResults, onResult, PassMessage(onError, "Error getting leaderboard: "));
}

/// Converts a statistic to a score for its leaderboard. The server rejects negative scores. If the leaderboard adds scores up, a negative
/// value is therefore sent as a decrement. On other leaderboards, it is sent as 0.
static Nakama::LeaderboardRecordWrite ScoreWriteOf(const PlayFab::StatisticUpdate& statistic)
{
    // For example, -5 is sent as a decrement by 5. The value is widened before it is negated,
    // because the negation of the smallest `int` doesn't fit into an `int`.
    if (statistic.Value < 0 && AddsUp(statistic.StatisticName))
        return {-qint64{statistic.Value}, Nakama::ApiOperator::Decrement};
    // `NoOverride` leaves it to the board's own operator how the score is combined with the stored
    // one.
    return {std::max(statistic.Value, 0), Nakama::ApiOperator::NoOverride};
}

// Expects a connected client and an `onDone` that is set, because it is called without a check.
void Nakama_V2Service::WriteScore(
    const QString& statisticName, const Nakama::LeaderboardRecordWrite& record, OnDone onDone, OnError onError)
{
    const auto written = [onDone](const Nakama::ApiLeaderboardRecord&) { onDone(); };
    _client->WriteLeaderboardRecord(BoardIdOf(statisticName), record, written, PassMessage(onError));
}

// Overrides the board's own operator, so the value replaces the stored score even on a board that
// adds scores up. Negative values become 0.
void Nakama_V2Service::SetScore(const PlayFab::StatisticUpdate& statistic, OnDone onDone, OnError onError)
{
    if (ConnectedOrFail(onError))
        WriteScore(statistic.StatisticName, {std::max(statistic.Value, 0), Nakama::ApiOperator::Set}, onDone, onError);
}

// Sends the scores side by side and answers once, after the last response. If one of three scores
// fails, `onError` gets one line about it, although the other two have been written.
void Nakama_V2Service::SendLeaderboard(const Statistics& statistics, OnDone onDone, OnError onError)
{
    if (!Connected())
        return FailLater(onError, "❌ User is not authenticated with Nakama.");
    // With no statistics, `finishOne` would never run and the caller would get no answer. The
    // delay of 0 keeps the callback from running inside this call.
    if (statistics.isEmpty())
        return NetworkClock::After(0, this, [onDone] { CallIfSet(onDone); });

    // Shared between the callbacks, which outlive this call. The count is complete before the
    // first request goes out, so an early response can't bring it to 0 too soon.
    const auto unanswered = std::make_shared<qsizetype>(statistics.size());
    const auto failures = std::make_shared<QStringList>();
    const auto finishOne = [=] {
        --*unanswered;
        if (*unanswered == 0)
            failures->isEmpty() ? CallIfSet(onDone) : CallIfSet(onError, failures->join('\n'));
    };
    for (const auto& statistic : statistics) {
        const auto fail = [=](const QString& message) {
            failures->append("❌ Failed to send " + statistic.StatisticName + ": " + message);
            finishOne();
        };
        WriteScore(statistic.StatisticName, ScoreWriteOf(statistic), finishOne, fail);
    }
}

void Nakama_V2Service::GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> onResult, OnError onError)
{
    if (ConnectedOrFail(onError))
        ReadOwnScores(statisticNames, onResult, onError).Detach();
}

// Takes its parameters by value, because the coroutine goes on after its caller has returned and
// references could dangle.
Routine Nakama_V2Service::ReadOwnScores(QStringList statisticNames, Callback<Statistics> onResult, OnError onError)
{
    // Without a request there is nothing else to wait for, and the result would be passed on
    // before the call returns.
    if (statisticNames.isEmpty())
        co_await NextFrame();
    // Send all requests at once. Sending one after the other would take too long on a slow connection.
    std::map<QString, Task<Nakama::ApiLeaderboardRecordList, Nakama::ApiError>> requests;
    for (const auto& name : statisticNames)
        requests[name] = Ask<Nakama::ApiLeaderboardRecordList, Nakama::ApiError>(
            [&](auto succeed, auto fail) { _client->ListLeaderboardRecordsAroundOwner(BoardIdOf(name), UserId(), 1, succeed, fail); });
    Statistics scores;
    for (const auto& name : statisticNames) {
        const auto around = co_await requests[name];
        // The first failure ends the routine, so the caller gets either all the scores or one
        // error, but no partial list.
        if (!around)
            co_return LogAndPassMessage("[Leaderboard] Error fetching leaderboard for '" + name + "': ", onError)(around.Error);
        // Searches for the player's own id instead of relying on the first record. A player
        // without a record gets the score 0, so the result still has an entry for that name.
        const auto mine = std::ranges::find(around->Records, UserId(), &Nakama::ApiLeaderboardRecord::OwnerId);
        const bool hasRecord = mine != around->Records.end();
        if (!hasRecord)
            DebugService::Log("[Leaderboard] No record found for '" + name + "'");
        scores.append({name, hasRecord ? static_cast<int>(mine->Score) : 0});
    }
    CallIfSet(onResult, scores);
}

void Nakama_V2Service::GetLeaderboardAroundPlayer(
    const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> onResult, OnError onError)
{
    const auto passFirst = [=](const Nakama::ApiLeaderboardRecordList& list) {
        CallIfSet(onResult, list.Records.isEmpty() ? std::nullopt : std::optional(list.Records.first()));
    };
    const auto fail = LogAndPassMessage("Error getting leaderboard : ", onError);
    if (ConnectedOrFail(onError))
        _client->ListLeaderboardRecordsAroundOwner(BoardIdOf(statisticName), UserId(), 1, passFirst, fail);
}

// Loads the owners' profiles first and builds the board when they arrive. The entries keep the
// order of the records.
void Nakama_V2Service::TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
    const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> onResult)
{
    QStringList owners;
    for (const auto& record : list.Records)
        owners.append(record.OwnerId);
    // An owner with several records needs only one profile request.
    owners.removeDuplicates();
    const auto passBoard = [=](const Profiles& profiles) {
        constexpr int rankIfUnknown = 1000;
        PlayFab::GetLeaderboardResult board;
        for (const auto& record : list.Records) {
            // An owner whose profile wasn't returned still gets an entry, with the default avatar
            // and, through the check below, the placeholder name.
            auto profile = profiles.value(record.OwnerId, {.AvatarUrl = DefaultAvatarUrl});
            if (profile.DisplayName.trimmed().isEmpty())
                profile.DisplayName = "ناشناس";
            // A score outside the range of `int`, such as 3000000000, becomes 0 instead of a
            // wrapped number. A rank below 1 becomes 1000.
            board.Leaderboard.append({.PlayFabId = record.OwnerId,
                .DisplayName = profile.DisplayName,
                .StatValue = std::in_range<int>(record.Score) ? static_cast<int>(record.Score) : 0,
                .Position = record.Rank > 0 ? static_cast<int>(record.Rank) : rankIfUnknown,
                .Profile = profile});
        }
        CallIfSet(onResult, board);
    };
    GetProfilesForUsers(owners, passBoard);
}

void Nakama_V2Service::CreatePermanentLeaderboard()
{
    CreateLeaderboard("permanent", "MMRS5_V3", "permanent leaderboard RPC result: ");
}

void Nakama_V2Service::CreateWeeklyLeaderboard()
{
    CreateLeaderboard("weekly", "WeeklyMMR_V3", "Weekly leaderboard RPC result: ");
}

// The kind is part of the RPC's name: "weekly" calls "create_weekly_leaderboard". The outcome only
// goes to the log, so callers can't react to it.
void Nakama_V2Service::CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success)
{
    const auto fail = [=](const QString& message) { DebugService::LogError("Error creating " + kind + " leaderboard: " + message); };
    const auto created = [=](const QString& payload) { DebugService::Log(success + payload); };
    const Json payload{{"leaderboard_id", BoardIdOf(statisticName)}};
    if (ConnectedOrFail(fail))
        _client->Rpc("create_" + kind + "_leaderboard", payload.WriteText(), created, PassMessage(fail));
}
