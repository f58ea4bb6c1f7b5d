#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"

Nakama_V2Service::Nakama_V2Service(QQuickItem* parent) :
    SceneObject(parent), GameName(GameModes::GameNames[static_cast<int>(GameController::BuiltFor)])
{
}

// Session

Routine Nakama_V2Service::Authenticate(QString deviceId, OnDone done, OnError error)
{
    DebugService::Log("NakamaV2 Authentication ...");
    _client = std::make_unique<Nakama::Client>(_server);
    const auto session = co_await Ask<Nakama::Session, Nakama::ApiError>(
        [&](auto succeed, auto fail) { _client->AuthenticateDevice(deviceId, succeed, fail); });
    if (!session)
        co_return CallIfSet(error, session.Error.Message);
    DebugService::Log("NakamaV2 Session formed");
    DebugService::Log(QString("Session of %1 (%2) at %3, made %4, expires %5")
            .arg(session->Username, session->UserId, _server.Host, QString::number(session->CreateTime),
                QString::number(session->ExpireTime)));
    _client->ReceivedNotification = [this](const Nakama::ApiNotification&) { _hearing = HearOfFriends(); };
    _keepingSocket = KeepSocket();
    CallIfSet(done);
}

/// It only brings news of friends, so the login doesn't wait for it: some networks let none through. What came while it was down
/// is on their list.
Routine Nakama_V2Service::KeepSocket()
{
    for (;;) {
        const auto socket = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->ConnectSocket(succeed, fail); });
        if (socket) {
            DebugService::Log("NakamaV2 Connected!");
            _hearing = HearOfFriends();
        }
        co_await Until([this] { return !_client->IsSocketConnected(); });
        co_await Seconds(BackendService::SecondsToNextTry);
    }
}

/// Reads the list of friends until that succeeds: the server tells only once that somebody has asked the player or agreed.
Routine Nakama_V2Service::HearOfFriends()
{
    while (!co_await Ask<Nakama::ApiFriendList, QString>([this](auto succeed, auto fail) { GetFriendList(succeed, fail); }))
        co_await Seconds(BackendService::SecondsToNextTry);
}

bool Nakama_V2Service::Connected() const
{
    const auto nakama = core.Holder<NakamaEntity>();
    return nakama.Is<NakamaAuthenticate>() && nakama.Has<NakamaLoginResult>() && _client && _client->HasSession();
}

bool Nakama_V2Service::ConnectedOrTell(OnError error)
{
    if (Connected())
        return true;
    FailLater(error, "Not connected to server.");
    return false;
}

QString Nakama_V2Service::UserId() const
{
    return _client ? _client->CurrentSession().UserId : QString();
}

void Nakama_V2Service::GetTime(Callback<PlayFab::GetTimeResult> result, OnError error)
{
    const auto fail = Logging("Error retrieving server time: ", error);
    const auto read = [=](const QString& payload) {
        bool isNumber = false;
        const auto milliseconds = Json::Read(payload.toUtf8())["server_time"].Text().toLongLong(&isNumber);
        if (!isNumber)
            return fail({"The answer holds no time."});
        DebugService::Log("Server time: " + QString::number(milliseconds));
        CallIfSet(result, PlayFab::GetTimeResult{QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC)});
    };
    if (ConnectedOrTell(error))
        _client->Rpc("get_time", {}, read, fail);
}

// Profiles

void Nakama_V2Service::GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> result, OnError error)
{
    const auto fail = Logging("Failed to fetch user profile: ", error);
    const auto takeFirst
        = [=](const QList<Nakama::ApiUser>& users) { users.isEmpty() ? fail({"No such user."}) : CallIfSet(result, users[0]); };
    if (ConnectedOrTell(error))
        _client->GetUsers({userId.isEmpty() ? UserId() : userId}, takeFirst, fail);
}

void Nakama_V2Service::UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> result, OnError error)
{
    const auto own = syncHooks.ProfileValues(SyncState::Kind::Looks, {});
    const auto newName = name.isEmpty() && !AccountNames::IsOfGuest(own["Name"].Text()) ? own["Name"].Text() : name;
    const auto newUrl = avatarUrl.isEmpty() ? own["Avatar"].Text() : avatarUrl;
    const auto readBack = [=, this] {
        GetUserProfile(UserId(), result,
            [error](const QString&) { CallIfSet(error, "Updated User Profile successful but getting the result failed!"); });
    };
    if (ConnectedOrTell(error))
        // An empty name would clear the stored one.
        _client->UpdateAccount(newName.isEmpty() ? std::nullopt : std::optional(newName), newUrl, readBack, Telling(error));
}

void Nakama_V2Service::GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> result)
{
    const auto read = [=](const QList<Nakama::ApiUser>& users) {
        Profiles profiles;
        for (const auto& user : users) {
            const auto name = !user.DisplayName.isEmpty() ? user.DisplayName : !user.Username.isEmpty() ? user.Username : "Unknown";
            profiles.insert(user.Id, {.DisplayName = name, .AvatarUrl = user.AvatarUrl.isEmpty() ? DefaultAvatarUrl : user.AvatarUrl});
        }
        CallIfSet(result, profiles);
    };
    if (userIds.isEmpty())
        return NetworkClock::After(0, this, [read] { read({}); });
    const auto answerNone = [read](const QString&) { read({}); };
    if (ConnectedOrTell(answerNone))
        _client->GetUsers(userIds, read, Logging("GetProfilesForUsers Error: ", answerNone));
}

// Friends

void Nakama_V2Service::GetFriendList(Callback<Nakama::ApiFriendList> result, OnError error)
{
    const auto keep = [=](const Nakama::ApiFriendList& list) {
        for (const auto& [user, state] : list.Friends)
            DebugService::Log("Friend ID: " + user.Id + ", Username: " + user.Username);
        CallIfSet(result, list);
        core.Replace<NakamaFriendList>(list);
    };
    if (ConnectedOrTell(error))
        _client->ListFriends(keep, Logging("Error retrieving friend list: ", error));
}

void Nakama_V2Service::AddFriend(const QString& friendId, OnDone result, OnError error)
{
    DebugService::LogError("Adding friend: " + friendId);
    const auto added = [=] {
        DebugService::Log("Friend added!");
        CallIfSet(result);
    };
    if (ConnectedOrTell(error))
        Befriend(friendId, added, Logging("Error adding friend: ", error)).Detach();
}

/// Looks first whether there is such a player, and whether he isn't a friend already. The server would accept any id.
Routine Nakama_V2Service::Befriend(QString id, OnDone done, Callback<Nakama::ApiError> error)
{
    using namespace Nakama;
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

void Nakama_V2Service::RemoveFriend(const QString& friendId, OnDone result, OnError error)
{
    const auto removed = [=] {
        DebugService::Log("Friend " + friendId + " has been removed.");
        CallIfSet(result);
    };
    if (ConnectedOrTell(error))
        _client->DeleteFriend(friendId, removed, Logging("Error removing friend: ", error));
}

// Errors

Nakama_V2Service::OnError Nakama_V2Service::Prefixing(const QString& prefix, OnError error)
{
    return [=](const QString& message) { CallIfSet(error, prefix + message); };
}

Callback<Nakama::ApiError> Nakama_V2Service::Telling(OnError error, const QString& prefix)
{
    return [=](const Nakama::ApiError& failure) { CallIfSet(error, prefix + failure.Message); };
}

Callback<Nakama::ApiError> Nakama_V2Service::Logging(const QString& prefix, OnError error)
{
    return [=](const Nakama::ApiError& failure) {
        DebugService::LogError(prefix + failure.Message);
        CallIfSet(error, failure.Message);
    };
}

void Nakama_V2Service::FailLater(OnError error, const QString& message)
{
    NetworkClock::After(0, this, [=] { CallIfSet(error, message); });
}
