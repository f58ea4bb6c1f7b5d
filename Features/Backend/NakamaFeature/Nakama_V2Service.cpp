#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/Nakama/NakamaSettings.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

Nakama_V2Service::Nakama_V2Service(QQuickItem* parent) : NakamaServiceBase(parent), _settings(NakamaSettings::Configured())
{
    _settings.Host = Preferences::Text(PrefsKeys::NakamaHostKey, _settings.Host);
}

void Nakama_V2Service::Log(const QString& line) const
{
    DebugService::Log(line);
}

void Nakama_V2Service::LogError(const QString& line) const
{
    DebugService::LogError(line);
}

// Session

Routine Nakama_V2Service::Authenticate(QString deviceId, OnDone done, OnError error)
{
    Log("NakamaV2 Authentication ...");
    const auto session
        = co_await Ask<Done, QString>([&](auto succeed, auto fail) { OpenSession(_settings, deviceId, succeed, fail).Detach(); });
    if (!session)
        co_return Tell(error, session.Error);
    Log("NakamaV2 Session formed");
    _client->ReceivedNotification = [this](const Nakama::ApiNotification&) { GetFriendList(); };
    const auto socket = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->ConnectSocket(succeed, fail); });
    if (!socket)
        co_return Tell(error, socket.Error.Message);
    Log("NakamaV2 Connected!");
    Log(DescribeSession());
    _keepingSocket = KeepSocket();
    Tell(done);
}

/// It brings news of friends. What came while it was down is on their list.
Routine Nakama_V2Service::KeepSocket()
{
    for (;;) {
        co_await Until([this] { return !_client->IsSocketConnected(); });
        co_await Seconds(BackendService::SecondsToNextTry);
        const auto socket = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->ConnectSocket(succeed, fail); });
        if (socket)
            GetFriendList();
    }
}

bool Nakama_V2Service::Connected() const
{
    const auto nakama = core.Holder<NakamaEntity>();
    return nakama.Is<NakamaAuthenticate>() && nakama.Has<NakamaLoginResult>() && _client && _client->HasSession();
}

void Nakama_V2Service::WhenConnected(Access, OnDone run, OnError error)
{
    Connected() ? run() : FailLater(error, "Not connected to server.");
}

// Storage

void Nakama_V2Service::SetUserData(
    const Texts& data, const QString& collection, OnDone result, OnError error, const QStringList& keysToRemove)
{
    const auto run = [=, this] {
        if (data.isEmpty() && keysToRemove.isEmpty())
            return FailLater(error, "No data to send.");
        Rewrite(collection, Merging(data, keysToRemove), UserDataErrors, result, error).Detach();
    };
    WhenConnected(Access::Write, run, error);
}

void Nakama_V2Service::GetUserData(Callback<Records> result, OnError error, const QString& userId, const QString& collection)
{
    const auto read = [=](const Json& data) { Tell(result, RecordsOf(data)); };
    const auto run = [=, this] { ReadCollection(collection, userId, read, Prefixing(UserDataErrors.Listing, error)); };
    WhenConnected(Access::Read, run, error);
}

void Nakama_V2Service::GetStatisticsUserData(Callback<Records> result, OnError error, const QString& userId)
{
    GetUserData(result, error, userId, "Statistic");
}

QHash<QString, int> Nakama_V2Service::NumbersOf(const Records& records)
{
    QHash<QString, int> numbers;
    for (const auto& [key, record] : records.asKeyValueRange())
        if (const auto number = WholeNumber(record.Value))
            numbers.insert(key, *number);
    return numbers;
}

// Leaderboards

void Nakama_V2Service::SendLeaderboard(const Statistics& statistics, OnDone result, OnError error)
{
    if (!Connected())
        return FailLater(error, "❌ User is not authenticated with Nakama.");
    if (statistics.isEmpty())
        return Network::After(0, this, [result] { Tell(result); });

    const auto open = std::make_shared<qsizetype>(statistics.size());
    const auto failures = std::make_shared<QStringList>();
    const auto finishOne = [=] {
        if (--*open == 0)
            failures->isEmpty() ? Tell(result) : Tell(error, failures->join('\n'));
    };
    for (const auto& statistic : statistics)
        WriteScore(statistic, {}, finishOne, [=](const QString& message) {
            failures->append("❌ Failed to send " + statistic.StatisticName + ": " + message);
            finishOne();
        });
}

void Nakama_V2Service::GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> result, OnError error)
{
    const auto run = [=, this] { ReadOwnScores(statisticNames, result, error).Detach(); };
    WhenConnected(Access::Read, run, error);
}

Routine Nakama_V2Service::ReadOwnScores(QStringList statisticNames, Callback<Statistics> result, OnError error)
{
    Statistics scores;
    if (statisticNames.isEmpty())
        co_await NextFrame();
    for (const auto& name : statisticNames) {
        const auto around = co_await Ask<Nakama::ApiLeaderboardRecordList, Nakama::ApiError>(
            [&](auto succeed, auto fail) { _client->ListLeaderboardRecordsAroundOwner(BoardOf(name), UserId(), 1, succeed, fail); });
        if (!around)
            co_return Logging("[Leaderboard] Error fetching leaderboard for '" + name + "': ", error)(around.Error);
        const auto mine = std::ranges::find(around->Records, UserId(), &Nakama::ApiLeaderboardRecord::OwnerId);
        const bool hasRecord = mine != around->Records.end();
        if (!hasRecord)
            Log("[Leaderboard] No record found for '" + name + "'");
        scores.append({name, hasRecord ? static_cast<int>(mine->Score) : 0});
    }
    Tell(result, scores);
}

void Nakama_V2Service::GetLeaderboardAroundPlayer(
    const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> result, OnError error)
{
    const auto read = [=](const Nakama::ApiLeaderboardRecordList& list) {
        Tell(result, list.Records.isEmpty() ? std::nullopt : std::optional(list.Records.first()));
    };
    const auto fail = Logging("Error getting leaderboard : ", error);
    const auto run = [=, this] { _client->ListLeaderboardRecordsAroundOwner(BoardOf(statisticName), UserId(), 1, read, fail); };
    WhenConnected(Access::Read, run, error);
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
                .StatValue = std::in_range<int>(record.Score) ? static_cast<int>(record.Score) : 0,
                .Position = record.Rank > 0 ? static_cast<int>(record.Rank) : 1000,
                .Profile = profile});
        }
        Tell(result, board);
    });
}

void Nakama_V2Service::GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> result)
{
    const auto read = [=](const QList<Nakama::ApiUser>& users) {
        Profiles profiles;
        for (const auto& user : users) {
            const auto name = !user.DisplayName.isEmpty() ? user.DisplayName : !user.Username.isEmpty() ? user.Username : "Unknown";
            profiles.insert(user.Id, {.DisplayName = name, .AvatarUrl = user.AvatarUrl.isEmpty() ? DefaultAvatarUrl : user.AvatarUrl});
        }
        Tell(result, profiles);
    };
    if (userIds.isEmpty())
        return Network::After(0, this, [read] { read({}); });
    const auto answerNone = [read](const QString&) { read({}); };
    const auto run = [=, this] { _client->GetUsers(userIds, read, Logging("GetProfilesForUsers Error: ", answerNone)); };
    WhenConnected(Access::Read, run, answerNone);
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
    const auto fail = [=, this](const QString& message) { LogError("Error creating " + kind + " leaderboard: " + message); };
    const auto created = [=, this](const QString& payload) { Log(success + payload); };
    const Json payload{{"leaderboard_id", BoardOf(statisticName)}};
    const auto run = [=, this] { _client->Rpc("create_" + kind + "_leaderboard", payload.WriteText(), created, Telling(fail)); };
    WhenConnected(Access::Write, run, fail);
}
