/*
 * Logs the player in to a Nakama server and handles server time, profiles and friends.
 * Authenticate creates the client and waits for a session, then starts the socket routine, which
 * reads the friend list after each connection. A notification from the server has it read again.
 * The public request methods prepare their callbacks first and use the client only if
 * ConnectedOrFail agrees, so they depend on both the client and the login components in the core.
 * The error helpers at the end wrap a caller's callback, which may be empty, in one that can be
 * called directly.
 */
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"

// BuiltFor is used as the index into GameNames, so the order of those names must match its values.
Nakama_V2Service::Nakama_V2Service(QQuickItem* parent) :
    SceneObject(parent), GameName(GameModes::GameNames[static_cast<int>(GameController::BuiltFor)])
{
}

// Session

Routine Nakama_V2Service::Authenticate(QString deviceId, OnDone onDone, OnError onError)
{
    DebugService::Log("NakamaV2 Authentication ...");
    // Each login starts with a new client, and this assignment destroys the previous one. A
    // pointer obtained from Client() must not be kept across a login.
    _client = std::make_unique<Nakama::Client>(_server);
    // The routine waits here for one of the two callbacks. Its parameters are taken by value
    // because they are used after the wait, when the caller's arguments may be gone.
    const auto session = co_await Ask<Nakama::Session, Nakama::ApiError>(
        [&](auto succeed, auto fail) { _client->AuthenticateDevice(deviceId, succeed, fail); });
    if (!session)
        co_return CallIfSet(onError, session.Error.Message);
    DebugService::Log("NakamaV2 Session formed");
    DebugService::Log(QString("Session of %1 (%2) at %3, made %4, expires %5")
            .arg(session->Username, session->UserId, _server.Host, QString::number(session->CreateTime),
                QString::number(session->ExpireTime)));
    // The content of a notification isn't examined: whatever it announces, the friend list is read
    // again. The handler is set before the socket routine starts, so it is in place when the first
    // notification arrives.
    _client->ReceivedNotification = [this](const Nakama::ApiNotification&) { _loadingFriends = KeepTryingToLoadFriends(); };
    _keepingSocketConnected = KeepSocketConnected();
    CallIfSet(onDone);
}

/// Connects the socket, and reconnects it when it has been closed. The login doesn't wait for the socket, because some networks block it.
/// The socket is only used to report friend requests and their acceptance. These reports may be missed while it is closed, so the friend
/// list is read each time it connects.
Routine Nakama_V2Service::KeepSocketConnected()
{
    for (;;) {
        const auto socket = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->ConnectSocket(succeed, fail); });
        if (socket) {
            DebugService::Log("NakamaV2 Connected!");
            _loadingFriends = KeepTryingToLoadFriends();
        }
        // After a failed attempt the socket isn't connected, so this wait ends at once and only
        // the pause below separates two attempts. After a success the routine stays here until the
        // connection is lost.
        co_await Until([this] { return !_client->IsSocketConnected(); });
        co_await Seconds(BackendService::SecondsToNextTry);
    }
}

/// Reads the friend list, and retries until that succeeds. The server announces changes such as a friend request only once, so without a
/// retry the list could stay out of date.
Routine Nakama_V2Service::KeepTryingToLoadFriends()
{
    // GetFriendList also fails while Connected() is false, so a read that begins before the login
    // components are set is tried again after the pause. The list itself isn't needed here,
    // because GetFriendList stores it.
    while (!co_await Ask<Nakama::ApiFriendList, QString>([this](auto succeed, auto fail) { GetFriendList(succeed, fail); }))
        co_await Seconds(BackendService::SecondsToNextTry);
}

bool Nakama_V2Service::Connected() const
{
    // A session alone isn't enough. Requests made after the server has answered, but before the
    // holder has its NakamaLoginResult, are still refused. The client is tested before its session
    // because it is null until the first login.
    const auto nakama = core.Holder<NakamaEntity>();
    return nakama.Is<NakamaAuthenticate>() && nakama.Has<NakamaLoginResult>() && _client && _client->HasSession();
}

// Meant as the condition around a request. When it returns false, the error callback is already
// scheduled, so the caller must not report the failure again.
bool Nakama_V2Service::ConnectedOrFail(OnError onError)
{
    if (Connected())
        return true;
    FailLater(onError, "Not connected to server.");
    return false;
}

QString Nakama_V2Service::UserId() const
{
    return _client ? _client->CurrentSession().UserId : QString();
}

void Nakama_V2Service::GetTime(Callback<PlayFab::GetTimeResult> onResult, OnError onError)
{
    const auto fail = LogAndPassMessage("Error retrieving server time: ", onError);
    const auto passTime = [=](const QString& payload) {
        bool isNumber = false;
        // Milliseconds since 1970 don't fit into 32 bits, hence the 64-bit conversion. A
        // server_time of 1500 becomes 1.5 seconds after the start of 1970 in UTC. A missing or
        // non-numeric value leaves isNumber false and ends in the error callback.
        const auto milliseconds = Json::Read(payload.toUtf8())["server_time"].Text().toLongLong(&isNumber);
        if (!isNumber)
            return fail({"The answer holds no time."});
        DebugService::Log("Server time: " + QString::number(milliseconds));
        CallIfSet(onResult, PlayFab::GetTimeResult{QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC)});
    };
    // A refusal goes to onError itself and not through the wrapper, so it reaches the caller
    // without a log entry.
    if (ConnectedOrFail(onError))
        _client->Rpc("get_time", {}, passTime, fail);
}

// Profiles

void Nakama_V2Service::GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> onResult, OnError onError)
{
    const auto fail = LogAndPassMessage("Failed to fetch user profile: ", onError);
    // A successful answer may hold an empty list, which counts as a failure here. This also keeps
    // users[0] within bounds.
    const auto passFirst
        = [=](const QList<Nakama::ApiUser>& users) { users.isEmpty() ? fail({"No such user."}) : CallIfSet(onResult, users[0]); };
    if (ConnectedOrFail(onError))
        _client->GetUsers({userId.isEmpty() ? UserId() : userId}, passFirst, fail);
}

void Nakama_V2Service::UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> onResult, OnError onError)
{
    const auto looks = syncHooks.ProfileValues(SyncState::Kind::Looks, {});
    const auto ownName = looks["Name"].Text();
    const auto hasChosenName = !AccountNames::IsOfGuest(ownName);
    // With an empty argument and the chosen name Ann, Ann is sent. With a guest's name, newName
    // stays empty and sentName becomes nullopt. A name passed in takes precedence over both.
    const auto newName = name.isEmpty() && hasChosenName ? ownName : name;
    const auto newUrl = avatarUrl.isEmpty() ? looks["Avatar"].Text() : avatarUrl;
    // When only the read-back fails, the account has already been changed. The caller therefore
    // gets a fixed message that says so, instead of the server's text.
    const auto failToRead
        = [onError](const QString&) { CallIfSet(onError, "Updated User Profile successful but getting the result failed!"); };
    const auto readBack = [=, this] { GetUserProfile(UserId(), onResult, failToRead); };
    // An empty name would delete the stored one.
    const auto sentName = newName.isEmpty() ? std::nullopt : std::optional(newName);
    if (ConnectedOrFail(onError))
        _client->UpdateAccount(sentName, newUrl, readBack, PassMessage(onError));
}

void Nakama_V2Service::GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> onResult)
{
    const auto passProfiles = [=](const QList<Nakama::ApiUser>& users) {
        Profiles profiles;
        for (const auto& user : users) {
            // The name falls back from DisplayName to Username to "Unknown", so a user with only
            // the username bob is shown as bob. Ids for which no user comes back get no entry, so
            // callers must expect missing keys.
            const auto userName = user.Username.isEmpty() ? "Unknown" : user.Username;
            const auto name = user.DisplayName.isEmpty() ? userName : user.DisplayName;
            profiles.insert(user.Id, {.DisplayName = name, .AvatarUrl = user.AvatarUrl.isEmpty() ? DefaultAvatarUrl : user.AvatarUrl});
        }
        CallIfSet(onResult, profiles);
    };
    // An empty list needs no request and no login, but its empty result still comes later, as it
    // would from the server.
    if (userIds.isEmpty())
        return NetworkClock::After(0, this, [passProfiles] { passProfiles({}); });
    const auto passNone = [passProfiles](const QString&) { passProfiles({}); };
    if (ConnectedOrFail(passNone))
        _client->GetUsers(userIds, passProfiles, LogAndPassMessage("GetProfilesForUsers Error: ", passNone));
}

// Friends

void Nakama_V2Service::GetFriendList(Callback<Nakama::ApiFriendList> onResult, OnError onError)
{
    const auto storeList = [=](const Nakama::ApiFriendList& list) {
        for (const auto& [user, state] : list.Friends)
            DebugService::Log("Friend ID: " + user.Id + ", Username: " + user.Username);
        // The callback runs before the list is stored. A caller must use the list it receives,
        // because the NakamaFriendList component is still the earlier one or doesn't exist yet.
        CallIfSet(onResult, list);
        core.Replace<NakamaFriendList>(list);
    };
    if (ConnectedOrFail(onError))
        _client->ListFriends(storeList, LogAndPassMessage("Error retrieving friend list: ", onError));
}

void Nakama_V2Service::AddFriend(const QString& friendId, OnDone onDone, OnError onError)
{
    DebugService::LogError("Adding friend: " + friendId);
    const auto added = [=] {
        DebugService::Log("Friend added!");
        CallIfSet(onDone);
    };
    // The Routine isn't kept in a member, so it is detached to go on after this method returns.
    // Both callbacks passed to it are non-empty wrappers, which lets it call onError without a
    // check.
    if (ConnectedOrFail(onError))
        CheckAndAddFriend(friendId, added, LogAndPassMessage("Error adding friend: ", onError)).Detach();
}

/// Adds a friend, after checking that the player exists and isn't already a friend or invited. Without these checks, the server may do
/// nothing and still report success.
Routine Nakama_V2Service::CheckAndAddFriend(QString id, OnDone onDone, Callback<Nakama::ApiError> onError)
{
    using namespace Nakama;
    const auto list = co_await Ask<ApiFriendList, ApiError>([&](auto succeed, auto fail) { _client->ListFriends(succeed, fail); });
    if (!list)
        co_return onError(list.Error);
    const auto known = std::ranges::find(list->Friends, id, [](const ApiFriend& other) { return other.User.Id; });
    const auto isOnList = known != list->Friends.end();
    // A received invitation is the one listed state that goes on, because adding that player
    // accepts it. Other states, such as Mutual, end here with an error.
    if (isOnList && known->State != FriendState::InviteReceived)
        co_return onError({"Already a friend, or invited."});
    // A player on the list is known to exist, so only other ids are looked up. Either the lookup
    // itself fails and passes its own error, or it succeeds without finding a user.
    if (!isOnList) {
        const auto users = co_await Ask<QList<ApiUser>, ApiError>([&](auto succeed, auto fail) { _client->GetUsers({id}, succeed, fail); });
        if (!users || users->isEmpty())
            co_return onError(users ? ApiError{"No such user."} : users.Error);
    }
    _client->AddFriend(id, onDone, onError);
}

void Nakama_V2Service::RemoveFriend(const QString& friendId, OnDone onDone, OnError onError)
{
    // The stored NakamaFriendList isn't changed here. It keeps the removed friend until the list
    // is read again.
    const auto removed = [=] {
        DebugService::Log("Friend " + friendId + " has been removed.");
        CallIfSet(onDone);
    };
    if (ConnectedOrFail(onError))
        _client->DeleteFriend(friendId, removed, LogAndPassMessage("Error removing friend: ", onError));
}

// Errors

Nakama_V2Service::OnError Nakama_V2Service::WithPrefix(const QString& prefix, OnError onError)
{
    return [=](const QString& message) { CallIfSet(onError, prefix + message); };
}

// The returned function is never empty, even if onError is. Here the prefix reaches the caller:
// "Error: " and the message "timeout" arrive as "Error: timeout".
Callback<Nakama::ApiError> Nakama_V2Service::PassMessage(OnError onError, const QString& prefix)
{
    return [=](const Nakama::ApiError& failure) { CallIfSet(onError, prefix + failure.Message); };
}

Callback<Nakama::ApiError> Nakama_V2Service::LogAndPassMessage(const QString& prefix, OnError onError)
{
    return [=](const Nakama::ApiError& failure) {
        DebugService::LogError(prefix + failure.Message);
        CallIfSet(onError, failure.Message);
    };
}

void Nakama_V2Service::FailLater(OnError onError, const QString& message)
{
    // The delay of 0 lets the request method return before its error callback runs, as with a real
    // answer. The lambda holds copies, because the arguments are gone by then.
    NetworkClock::After(0, this, [=] { CallIfSet(onError, message); });
}
