/*
 * Offers the Nakama requests for time, leaderboards, profiles and friends, and opens the session
 * they need. A request such as `GetTime` packs its work into a closure and passes it to
 * `WhenConnected`, where the derived class decides when it runs. `OpenSession` bypasses that gate
 * because the login itself calls it, and `WriteScore` relies on its caller having passed it.
 * Failures reach the caller as text through the helpers at the end, which unpack the client's
 * `ApiError`.
 */
#include "Features/Backend/Nakama/NakamaServiceBase.h"

#include "Engine/Answer.h"
#include "Features/Backend/Nakama/PlaceInLine.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Profile/TitleFeature/Components.h"

NakamaServiceBase::NakamaServiceBase(QQuickItem* parent) :
    SceneObject(parent), GameName(GameModes::GameNames[static_cast<int>(GameController::BuiltFor)])
{
}

// Session

Routine NakamaServiceBase::OpenSession(Nakama::Settings settings, QString deviceId, OnDone done, OnError error)
{
    // The parameters are copies, because the caller detaches the routine, which may outlive the
    // caller's own variables. The new client replaces the old one together with its session.
    // Logins at the same server then wait their turn in one line.
    _server = settings.Host + ':' + QString::number(settings.Port);
    _client = std::make_unique<Nakama::Client>(settings);
    const PlaceInLine place(_server);
    co_await place;
    const auto session = co_await Ask<Nakama::Session, Nakama::ApiError>(
        [&](auto succeed, auto fail) { _client->AuthenticateDevice(deviceId, succeed, fail); });
    session ? done() : error(session.Error.Message);
}

QString NakamaServiceBase::UserId() const
{
    // Empty before the first login, when there is no client.
    return _client ? _client->CurrentSession().UserId : QString();
}

QString NakamaServiceBase::DescribeSession() const
{
    const auto& session = _client->CurrentSession();
    return QString("Session of %1 (%2) at %3, made %4, expires %5, socket %6")
        .arg(session.Username, session.UserId, _server, QString::number(session.CreateTime), QString::number(session.ExpireTime),
            _client->IsSocketConnected() ? "connected" : "not connected");
}

void NakamaServiceBase::GetTime(Callback<PlayFab::GetTimeResult> result, OnError error)
{
    const auto fail = Logging("Error retrieving server time: ", error);
    const auto read = [=, this](const QString& payload) {
        bool isNumber = false;
        const auto milliseconds = Json::Read(payload.toUtf8())["server_time"].Text().toLongLong(&isNumber);
        // On failure `toLongLong` returns 0, which would pass for the start of the Unix epoch. The
        // text "1500" is valid and means 1.5 seconds after it, in UTC.
        if (!isNumber)
            return fail({"The answer holds no time."});
        Log("Server time: " + QString::number(milliseconds));
        Tell(result, PlayFab::GetTimeResult{QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC)});
    };
    const auto run = [=, this] { _client->Rpc("get_time", {}, read, fail); };
    WhenConnected(Access::Read, run, error);
}

// Leaderboards

/// Its board adds every score to the stored one; all others replace it.
static bool AddsUp(const QString& statisticName)
{
    // The first three names are also in `Translation::SummedStatistics`. A rating that is added up
    // must be in both lists.
    return QStringList{"MMRS5", "MMRS5_V3", "WeeklyMMR_V3", "MutedMark"}.contains(statisticName);
}

void NakamaServiceBase::GetLeaderboard(
    const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error)
{
    const auto run = [=, this] {
        _client->ListLeaderboardRecords(BoardOf(statisticName), maxResults, result, Telling(error, "Error getting leaderboard: "));
    };
    WhenConnected(Access::Read, run, error);
}

void NakamaServiceBase::WriteScore(const PlayFab::StatisticUpdate& statistic, const QString& metadata, OnDone done, OnError error)
{
    // The server refuses a negative score.
    Nakama::LeaderboardRecordWrite record{std::max(statistic.Value, 0), Nakama::ApiOperator::NoOverride, metadata};
    // A loss on an adding board is sent as a positive amount to subtract: -15 becomes 15 with
    // `Decrement`. On a replacing board, -15 is sent as 0. The value is widened before the sign
    // changes, because the lowest int, -2147483648, has no positive counterpart in 32 bits.
    if (statistic.Value < 0 && AddsUp(statistic.StatisticName))
        record = {-qint64{statistic.Value}, Nakama::ApiOperator::Decrement, metadata};
    const auto written = [done](const Nakama::ApiLeaderboardRecord&) { done(); };
    _client->WriteLeaderboardRecord(BoardOf(statistic.StatisticName), record, written, Telling(error));
}

// Profiles

Json NakamaServiceBase::MyLooks()
{
    // `EntryOf` in the derived class's code reads these keys back from the records' metadata, so
    // both must change together.
    return {{"name", ValueOf<MyName>()}, {"avatar", QString::number(ValueOf<MyAvatar>())}, {"title", QString::number(ValueOf<MyTitle>())},
        {"border", QString::number(ValueOf<MyBorders>())}};
}

void NakamaServiceBase::GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> result, OnError error)
{
    const auto fail = Logging("Failed to fetch user profile: ", error);
    const auto takeFirst = [=](const QList<Nakama::ApiUser>& users) { users.isEmpty() ? fail({"No such user."}) : Tell(result, users[0]); };
    // An empty id is resolved here, after the login, when `UserId()` is known.
    const auto run = [=, this] { _client->GetUsers({userId.isEmpty() ? UserId() : userId}, takeFirst, fail); };
    WhenConnected(Access::Read, run, error);
}

void NakamaServiceBase::UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> result, OnError error)
{
    // For a guest, an empty name stays empty and becomes `std::nullopt` below, which leaves the
    // stored name alone.
    const auto newName = name.isEmpty() && !NameService::IsGuest() ? ValueOf<MyName>() : name;
    const auto newUrl = avatarUrl.isEmpty() ? PlayerProfile::AvatarUrl() : avatarUrl;
    // The update hands back no profile, so a second request reads it. If only that one fails, the
    // caller gets an error although the new values are stored.
    const auto readBack = [=, this] {
        GetUserProfile(
            UserId(), result, [error](const QString&) { Tell(error, "Updated User Profile successful but getting the result failed!"); });
    };
    // An empty name would clear the stored one.
    const auto run = [=, this] {
        _client->UpdateAccount(newName.isEmpty() ? std::nullopt : std::optional(newName), newUrl, readBack, Telling(error));
    };
    WhenConnected(Access::Write, run, error);
}

// Friends

void NakamaServiceBase::GetFriendList(Callback<Nakama::ApiFriendList> result, OnError error)
{
    const auto keep = [=, this](const Nakama::ApiFriendList& list) {
        for (const auto& [user, state] : list.Friends)
            Log("Friend ID: " + user.Id + ", Username: " + user.Username);
        // The callback runs first, so during it `core` still holds the previous list.
        Tell(result, list);
        core.Replace<NakamaFriendList>(list);
    };
    const auto run = [=, this] { _client->ListFriends(keep, Logging("Error retrieving friend list: ", error)); };
    WhenConnected(Access::Read, run, error);
}

void NakamaServiceBase::AddFriend(const QString& friendId, OnDone result, OnError error)
{
    LogError("Adding friend: " + friendId);
    const auto added = [=, this] {
        Log("Friend added!");
        Tell(result);
    };
    const auto run = [=, this] { Befriend(friendId, added, Logging("Error adding friend: ", error)).Detach(); };
    WhenConnected(Access::Write, run, error);
}

/// The server itself takes any id.
Routine NakamaServiceBase::Befriend(QString id, OnDone done, Callback<Nakama::ApiError> error)
{
    using namespace Nakama;
    // An id that isn't in the list must belong to an existing user. A listed one may go on only if
    // that user has invited the player, and `AddFriend` then accepts the invitation.
    const auto list = co_await Ask<ApiFriendList, ApiError>([&](auto succeed, auto fail) { _client->ListFriends(succeed, fail); });
    if (!list)
        co_return error(list.Error);
    const auto known = std::ranges::find(list->Friends, id, [](const ApiFriend& other) { return other.User.Id; });
    if (known == list->Friends.end()) {
        const auto users = co_await Ask<QList<ApiUser>, ApiError>([&](auto succeed, auto fail) { _client->GetUsers({id}, succeed, fail); });
        if (!users || users->isEmpty())
            co_return error(users ? ApiError{"No such user."} : users.Error);
    } else if (known->State != FriendState::InviteReceived) {
        co_return error({"Already a friend, or invited."});
    }
    _client->AddFriend(id, done, error);
}

void NakamaServiceBase::RemoveFriend(const QString& friendId, OnDone result, OnError error)
{
    // The `NakamaFriendList` in `core` isn't changed here. It is replaced by the next successful
    // `GetFriendList`.
    const auto removed = [=, this] {
        Log("Friend " + friendId + " has been removed.");
        Tell(result);
    };
    const auto run = [=, this] { _client->DeleteFriend(friendId, removed, Logging("Error removing friend: ", error)); };
    WhenConnected(Access::Write, run, error);
}

// Errors

NakamaServiceBase::OnError NakamaServiceBase::Prefixing(const QString& prefix, OnError error)
{
    return [=](const QString& message) { Tell(error, prefix + message); };
}

Callback<Nakama::ApiError> NakamaServiceBase::Telling(OnError error, const QString& prefix)
{
    return [=](const Nakama::ApiError& failure) { Tell(error, prefix + failure.Message); };
}

Callback<Nakama::ApiError> NakamaServiceBase::Logging(const QString& prefix, OnError error) const
{
    // The prefix goes only into the log, and the caller gets the bare message. Unlike in
    // `Telling`, the closure uses this object, so it must not run after the object is gone.
    return [=, this](const Nakama::ApiError& failure) {
        LogError(prefix + failure.Message);
        Tell(error, failure.Message);
    };
}

void NakamaServiceBase::FailLater(OnError error, const QString& message)
{
    // Deferred, so that the calling function returns before its error callback runs, as with a
    // request that reaches the server.
    Network::After(0, this, [=] { Tell(error, message); });
}
