/*
 * Runs reads and writes against Nakama, logging in on demand. An operation becomes a closure for
 * `WhenConnected`, which runs it at once or puts it in `_waitingForLogin`. The first entry starts
 * `LogIn`, which opens the session, tries the socket, fills in missing defaults and then releases
 * the queue. Writes of statistics have a second gate: they wait in `_waitingForStatistics` until
 * the player's own statistics have been read once. Scores go to the boards only after the
 * statistics are stored.
 */
#include "Features/Backend/Nakama/NakamaService.h"

#include "Engine/Answer.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/Nakama/NakamaSettings.h"
#include "Features/Backend/Nakama/VlJsonConverter.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayfabService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QCoreApplication>

namespace {

// The looks are the metadata that `SubmitScores` attached. Avatar 3, title 5 and border 2 give
// "3|5|2". Unreadable metadata counts as an empty object, so the entry gets the default avatar and
// "Unknown Player". A record without a positive rank is put at 999.
PlayFab::PlayerLeaderboardEntry EntryOf(const Nakama::ApiLeaderboardRecord& record)
{
    const auto looks = VlJsonConverter::JsonToDictionary(record.Metadata).value_or(Json::Object());
    const auto avatarUrl = looks.Has("avatar")
        ? QString("%1|%2|%3").arg(looks["avatar"].Int()).arg(looks["title"].Int()).arg(looks["border"].Int())
        : NakamaService::DefaultAvatarUrl;
    return {.PlayFabId = record.OwnerId,
        .DisplayName = looks.Has("name") ? looks["name"].Text() : "Unknown Player",
        .StatValue = static_cast<int>(record.Score),
        .Position = record.Rank > 0 ? static_cast<int>(record.Rank) : 999,
        .Profile = {.AvatarUrl = avatarUrl}};
}

} // namespace

NakamaService::NakamaService(QQuickItem* parent) : NakamaServiceBase(parent)
{
    // The order of the names must match `DebugLevel`, because the index is cast to it: "All" is 2.
    // An unknown text gives -1 and leaves the default.
    if (const auto level = QStringList{"None", "Errors", "All"}.indexOf(Configuration::Text("Nakama/LogLevel")); level >= 0)
        LogLevel = static_cast<DebugLevel>(level);
}

void NakamaService::Log(const QString& line) const
{
    if (LogLevel == DebugLevel::All)
        qInfo().noquote() << line;
}

void NakamaService::LogError(const QString& line) const
{
    if (LogLevel != DebugLevel::None)
        qInfo().noquote() << line;
}

// The login

void NakamaService::WhenConnected(Access access, OnDone run, OnError error)
{
    if (access == Access::Read && SendOnly)
        FailLater(error, "The client only sends.");
    else if (Connected())
        run();
    else
        Authenticate(run, error);
}

void NakamaService::Authenticate(OnDone onSuccess, OnError onFailed)
{
    if (Connected())
        return Network::After(0, this, [onSuccess] { Tell(onSuccess); });
    // `Connected()` stays false while this list has entries, so operations that arrive late in the
    // login, when the session already exists, still queue behind the earlier ones. Only the entry
    // that finds the list empty starts a login.
    _waitingForLogin.append({onSuccess, onFailed});
    if (_waitingForLogin.size() == 1)
        LogIn().Detach();
}

void NakamaService::RunAll(QList<Waiting>& waiting)
{
    // The list is emptied before the callbacks run. For the login queue this makes `Connected()`
    // true, so operations started by a callback run directly instead of joining a list that is
    // already being worked through.
    for (const auto& operation : std::exchange(waiting, {}))
        Tell(operation.Run);
}

void NakamaService::FailAll(QList<Waiting>& waiting, const QString& message)
{
    // With the list already empty, a callback that tries again becomes the first entry and starts
    // a new attempt.
    for (const auto& operation : std::exchange(waiting, {}))
        Tell(operation.Error, message);
}

Routine NakamaService::LogIn()
{
    const QString failed = "Nakama connection failed: ";
    // A server stored in the preferences, for example by `BackendEmergencyScript`, takes
    // precedence over the configured one. Text that can't be parsed is ignored.
    const auto settings = NakamaSettings::Parse(Preferences::Text("NakamaData")).value_or(NakamaSettings::Configured());
    Log("Nakama Authentication begins...");
    const auto session = co_await Ask<Done, QString>(
        [&](auto succeed, auto fail) { OpenSession(settings, Device::Id() + GameName, succeed, fail).Detach(); });
    if (!session) {
        LogError(failed + session.Error);
        co_return FailAll(_waitingForLogin, failed + session.Error);
    }
    Log("Nakama Session formed");

    // `OpenSession` creates a new client, so the handler must be set after it.
    _client->ReceivedNotification = [this](const Nakama::ApiNotification&) { GetFriendList(); };
    const auto socket = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->ConnectSocket(succeed, fail); });
    // A failed socket is only logged. The session is enough for requests, so the login goes on.
    socket ? Log("Nakama Connected!") : LogError(failed + socket.Error.Message);
    Log(DescribeSession());

    co_await SendDefaults();
    RunAll(_waitingForLogin);
    ListNotifications({}, {});
}

Routine NakamaService::SendDefaults()
{
    // `GetStatistics` would join the login queue, which is released only after this routine ends,
    // so the login would never finish. Reading the player's own statistics here also opens the
    // gate in `SetStatistics`.
    const auto stored = co_await Ask<PlayFab::GetPlayerStatisticsResult, QString>(
        [&](auto succeed, auto fail) { ReadStatistics(UserId(), succeed, fail); });
    // Without the stored statistics it isn't known which are missing, and sending defaults could
    // overwrite real values.
    if (!stored)
        co_return;
    const auto userData = co_await Ask<Done, QString>([&](auto succeed, auto fail) { SendDefaultUserData(succeed, fail); });
    if (userData)
        co_await Ask<Done, QString>([&](auto succeed, auto fail) { SendDefaultStatistics(stored->Statistics, succeed, fail); });
}

void NakamaService::SendDefaultUserData(OnDone done, OnError error)
{
    const auto fillGaps = [](Json& stored) {
        const auto defaults = PlayfabService::GetDefaultUserData();
        for (const auto& [key, value] : defaults.asKeyValueRange())
            if (!stored.Has(key))
                stored.Set(key, value);
        // Unlike the defaults, this replaces a stored value.
        stored.Set("AppVersion", QCoreApplication::applicationVersion());
        return std::nullopt;
    };
    Rewrite("UserData", fillGaps, UserDataErrors, done, error).Detach();
}

/// The boards have their scores from the other client, which knows the player better.
void NakamaService::SendDefaultStatistics(const QList<PlayFab::StatisticValue>& stored, OnDone done, OnError error)
{
    const auto defaults = PlayfabService::GetDefaultStatisticsValue();
    // If the defaults are A = 0 and B = 5 and the back end already stores A = 7, only B is sent.
    Texts missing;
    for (const auto& [name, value] : defaults.asKeyValueRange())
        if (std::ranges::find(stored, name, &PlayFab::StatisticValue::StatisticName) == stored.end())
            missing.insert(name, QString::number(value));
    Rewrite("Statistics", Merging(missing, {}), UserDataErrors, done, error).Detach();
}

void NakamaService::ListNotifications(Callback<QList<Nakama::ApiNotification>> onSuccess, OnError onFail)
{
    const auto listed = [=, this](const QList<Nakama::ApiNotification>& notifications) {
        for (const auto& notification : notifications)
            Log(QString("notification received: %1 from %2").arg(notification.Code).arg(notification.SenderId));
        Tell(onSuccess, notifications);
        GetFriendList();
    };
    const auto run = [=, this] { _client->ListNotifications(listed, Telling(onFail, "Error listing notifications: ")); };
    WhenConnected(Access::Read, run, onFail);
}

// User data

void NakamaService::GetUserData(Callback<Records> result, OnError error, const QString& userId)
{
    const auto read = [result](const Json& data) { Tell(result, RecordsOf(data)); };
    const auto run = [=, this] { ReadCollection("UserData", userId, read, Prefixing(UserDataErrors.Listing, error)); };
    WhenConnected(Access::Read, run, error);
}

void NakamaService::SetUserData(const Texts& keyValues, OnDone result, OnError error, const QStringList& keysToRemove)
{
    const auto written = [=, this] {
        Log("Sending user data successful");
        Tell(result);
    };
    const auto run = [=, this] { Rewrite("UserData", Merging(keyValues, keysToRemove), UserDataErrors, written, error).Detach(); };
    WhenConnected(Access::Write, run, error);
}

// Statistics

void NakamaService::GetStatistics(Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error, const QString& userId)
{
    // The id is looked up inside the closure, because `UserId()` is empty until the first login.
    // `ReadStatistics` needs the real id to recognise the player's own statistics.
    const auto run = [=, this] { ReadStatistics(userId.isEmpty() ? UserId() : userId, result, error); };
    WhenConnected(Access::Read, run, error);
}

void NakamaService::ReadStatistics(const QString& userId, Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error)
{
    const auto read = [=, this](const Json& stored) {
        PlayFab::GetPlayerStatisticsResult answer;
        for (const auto& [name, text] : stored.Members())
            if (const auto value = WholeNumber(text.Text()))
                answer.Statistics.append({name, *value});
        Tell(result, answer);
        // Another player's statistics don't count as the load that writes wait for.
        if (userId == UserId()) {
            StatisticsHasLoadOnce = true;
            RunAll(_waitingForStatistics);
        }
    };
    ReadCollection("Statistics", userId, read, Prefixing("Error Get statistics: ", error));
}

void NakamaService::SetStatistics(const QList<PlayFab::StatisticUpdate>& statistics, OnDone result, OnError error)
{
    const auto write = [=, this] { WriteStatistics(statistics, result, error); };
    const auto run = [=, this] {
        if (StatisticsHasLoadOnce)
            return write();
        // The first waiting write starts the read, and later ones join it. The read needs no
        // result callback, since `ReadStatistics` releases the list itself. A failure empties the
        // list, so the next write starts another read.
        _waitingForStatistics.append({write, error});
        if (_waitingForStatistics.size() == 1)
            ReadStatistics(UserId(), {}, [this](const QString& message) { FailAll(_waitingForStatistics, message); });
    };
    WhenConnected(Access::Write, run, error);
}

void NakamaService::WriteStatistics(const QList<PlayFab::StatisticUpdate>& statistics, OnDone result, OnError error)
{
    Texts texts;
    for (const auto& [name, value] : statistics)
        texts.insert(name, QString::number(value));
    // Scores are sent only once the values are stored. Some boards add what they receive, so a
    // score sent for a failed write would be counted again when the write is repeated.
    const auto written = [=, this] {
        SubmitScores(statistics);
        Log("Sending Statistics successful");
        Tell(result);
    };
    Rewrite("Statistics", Merging(texts, {}), UserDataErrors, written, error).Detach();
}

// Leaderboards

void NakamaService::SubmitScores(const QList<PlayFab::StatisticUpdate>& statistics)
{
    const auto metadata = VlJsonConverter::DictionaryToJson(MyLooks());
    for (const auto& statistic : statistics) {
        const auto record = BoardOf(statistic.StatisticName) + '/' + QString::number(statistic.Value);
        const auto written = [=, this] { Log("_submitScoresToLeaderboardsAsync3 successful: " + record); };
        const auto failed = [=, this](const QString& message) {
            Log("_submitScoresToLeaderboardsAsync4 failed: " + record + " Error Leaderboard Async Internal: " + message);
        };
        // Each score is a separate request, so one failure doesn't hold back the others. It is
        // only logged.
        WriteScore(statistic, metadata, written, failed);
    }
}

void NakamaService::GetLeaderboardAroundUser(
    const QString& statisticName, const QString& userId, int limit, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error)
{
    const auto fail = Telling(error, "Error getting leaderboard around user: ");
    const auto run = [=, this] { _client->ListLeaderboardRecordsAroundOwner(BoardOf(statisticName), userId, limit, result, fail); };
    WhenConnected(Access::Read, run, error);
}

PlayFab::GetLeaderboardResult NakamaService::TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
    const Nakama::ApiLeaderboardRecordList& list)
{
    PlayFab::GetLeaderboardResult result;
    for (const auto& record : list.Records)
        result.Leaderboard.append(EntryOf(record));
    return result;
}
