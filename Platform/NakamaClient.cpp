/*
 * Offers a Nakama server's HTTP calls and its socket to the program. A request packs method, path,
 * body and a reader for the answer into a `Call`; `SendAsPlayer` adds a token that is still fresh,
 * and `Send` turns the response into a result or an `ApiError`. `AuthenticateDevice` must succeed
 * first, because it supplies the session, the tokens and the device id that later logins reuse.
 * When the token gets old, calls wait in `_waitingForToken` while one refresh, or a new login if
 * that is refused, runs for all of them.
 */
#include "Platform/NakamaClient.h"
#include "Platform/CallIfSet.h"

#include <QUuid>

namespace Nakama {

namespace {

constexpr float socketTimeOut = 30;

QString UrlEncoded(const QString& part)
{
    // Qt leaves dots alone unless told otherwise. "a/b.c" becomes "a%2Fb%2Ec", so a slash in a
    // name starts no new path segment.
    constexpr auto alsoEncoded = ".";
    return QString::fromLatin1(QUrl::toPercentEncoding(part, {}, alsoEncoded));
}

/// Returns whether the string is a valid user id. Invalid ids must not reach the server:
///
/// - In a list, one invalid id makes the whole call fail.
/// - In a path, the id "." gives access to the data of all users.
bool IsUserId(const QString& id)
{
    // An unreadable id gives the null UUID, whose text differs from the input. An id in braces can
    // be read but fails too, because the result has none; upper case passes.
    return QUuid::fromString(id).toString(QUuid::WithoutBraces) == id.toLower();
}

ApiUser UserOf(const Json& json)
{
    return {json["id"].Text(), json["username"].Text(), json["display_name"].Text(), json["avatar_url"].Text(), json["online"].Bool()};
}

ApiStorageObject StorageObjectOf(const Json& json)
{
    return {json["collection"].Text(), json["key"].Text(), json["user_id"].Text(), json["value"].Text(), json["version"].Text()};
}

ApiLeaderboardRecord LeaderboardRecordOf(const Json& json)
{
    return {json["leaderboard_id"].Text(), json["owner_id"].Text(), json["username"].Text(), json["score"].Long(), json["rank"].Long(),
        json["metadata"].Text()};
}

ApiFriend FriendOf(const Json& json)
{
    return {UserOf(json["user"]), FriendState{json["state"].Int()}};
}

ApiNotification NotificationOf(const Json& json)
{
    return {json["id"].Text(), json["subject"].Text(), json["content"].Text(), json["code"].Int(), json["sender_id"].Text(),
        QDateTime::fromString(json["create_time"].Text(), Qt::ISODateWithMs)};
}

// An answer without the list gives an empty result rather than an error. `listName` is kept as a
// bare pointer, so pass a literal.
template <class List, class Item>
Callback<Json> PassList(const char* listName, Item (*readItem)(const Json&), Callback<List> onResult)
{
    return [=](const Json& answer) {
        QList<Item> items;
        for (const auto& item : answer[listName].Items())
            items.append(readItem(item));
        CallIfSet(onResult, List{items});
    };
}

Callback<Json> PassSuccess(Client::OnDone onDone)
{
    return [onDone](const Json&) { CallIfSet(onDone); };
}

/// Returns the claims in the token, or null if it isn't a JWT.
Json ClaimsIn(const QString& token)
{
    const auto payload = token.section('.', 1, 1).toUtf8();
    return Json::Read(QByteArray::fromBase64(payload, QByteArray::Base64UrlEncoding));
}

} // namespace

Client::Client(Settings settings) : _settings(std::move(settings))
{
    // The lambda keeps `this`, so the client must not move. Messages of another kind lack these
    // members and leave the loop empty.
    _socket.Received = [this](const QString& message) {
        for (const auto& notification : Json::Read(message.toUtf8())["notifications"]["notifications"].Items())
            CallIfSet(ReceivedNotification, NotificationOf(notification));
    };
}

QUrl Client::UrlOf(const QString& scheme, const QString& path) const
{
    QUrl url(path);
    url.setScheme(scheme);
    url.setHost(_settings.Host);
    url.setPort(_settings.Port);
    return url;
}

void Client::Send(const Call& call, const QByteArray& authorization)
{
    // A null body means no body at all; `Write` would give the text null.
    const auto body = call.Body.IsNull() ? QByteArray() : call.Body.Write();
    HttpRequest request{
        UrlOf(_settings.Scheme, call.Path), call.Method, {{"Authorization", authorization}, {"Content-Type", "application/json"}}, body};
    // Sending a score again could count it twice where the board adds scores up.
    const auto isScore = call.Method == "POST" && call.Path.startsWith("/v2/leaderboard/");
    request.IsSentOnce = isScore;
    const auto passAnswer = [call](const HttpResponse& response) {
        const auto answer = Json::Read(response.Body);
        // `Succeed` must be set, since it is called without a check. A 200 answer that is no JSON
        // object fails with status 200 and code 0.
        if (response.IsOk() && answer.IsObject())
            return call.Succeed(answer);
        const auto message = response.Status == 0 ? response.Error : answer["message"].Text();
        CallIfSet(call.Fail, ApiError{message.isEmpty() ? "The answer cannot be read" : message, response.Status, answer["code"].Int()});
    };
    _http.Send(request, passAnswer);
}

void Client::SendAsPlayer(const Call& call)
{
    const auto send = [this](const Call& attempt) { Send(attempt, "Bearer " + _token.toUtf8()); };
    // Only the `Fail` of the first attempt leads to a retry. The retry sends `call` itself, so a
    // second refusal reaches the caller instead of looping.
    auto firstAttempt = call;
    // If the server rejects the token, retry the call once with a fresh one. The token can expire unnoticed, because `NetworkClock`
    // doesn't count long stalls, for example while the device sleeps.
    firstAttempt.Fail = [=, this](const ApiError& error) {
        const auto wasTokenRefused = error.Status == HttpResponse::Unauthorized;
        if (!wasTokenRefused)
            return CallIfSet(call.Fail, error);
        _tokenFreshUntil = 0;
        WithFreshToken([=] { send(call); }, call.Fail);
    };
    WithFreshToken([=] { send(firstAttempt); }, call.Fail);
}

void Client::SendAbout(const QString& userId, const Call& call)
{
    if (IsUserId(userId))
        return SendAsPlayer(call);
    const ApiError invalidId{.Message = "Invalid user ID.", .Status = 400, .Code = 3};
    // Callers get this failure after the call has returned, like one from the server.
    NetworkClock::After(0, &_http, [=, fail = call.Fail] { CallIfSet(fail, invalidId); });
}

void Client::AskForSession(const QString& path, const Json& body, OnDone onDone, OnError onError)
{
    // Takes the time before the request leaves, so that a slow answer doesn't make the token seem
    // younger than it is.
    const auto applyOrFail = [=, this, askedAt = NetworkClock::Now()](const Json& answer) {
        const auto hasSession = !ClaimsIn(answer["token"].Text())["uid"].Text().isEmpty();
        if (!hasSession)
            return CallIfSet(onError, ApiError{.Message = "The login gave no session", .Status = 200});
        // Must come first: the calls that `onDone` releases read the new `_token`.
        ApplySession(answer, askedAt);
        onDone();
    };
    Send({"POST", path, body, applyOrFail, onError}, "Basic " + (_settings.ServerKey + ':').toUtf8().toBase64());
}

void Client::ApplySession(const Json& answer, double askedAt)
{
    _token = answer["token"].Text();
    _refreshToken = answer["refresh_token"].Text();
    const auto claims = ClaimsIn(_token);
    const auto loggedInAt = claims.Has("iat") ? claims["iat"].Long() : QDateTime::currentSecsSinceEpoch();
    _session = {claims["uid"].Text(), claims["usn"].Text(), answer["created"].Bool(), loggedInAt, claims["exp"].Long()};
    // `LogIn` sets the lifetime to 0 to have it measured here; a refresh keeps that length. With
    // `iat` 1000 and `exp` 8200 it is 7200 seconds, so the token counts as fresh for 5760 seconds
    // after `askedAt`.
    const auto wasIssuedAtLogin = _tokenLifetime == 0;
    if (wasIssuedAtLogin)
        _tokenLifetime = static_cast<double>(_session.ExpireTime - loggedInAt);
    constexpr double shareOfLifetime = 0.8;
    _tokenFreshUntil = askedAt + shareOfLifetime * _tokenLifetime;
}

void Client::LogIn(OnDone onDone, OnError onError)
{
    _tokenLifetime = 0;
    AskForSession("/v2/account/authenticate/device?create=true", {{"id", _deviceId}}, onDone, onError);
}

void Client::AuthenticateDevice(const QString& deviceId, Callback<Session> onResult, OnError onError)
{
    constexpr int internalServerError = 500;
    _deviceId = deviceId;
    const auto succeed = [=, this] { CallIfSet(onResult, Session(_session)); };
    const auto tryAgainOrFail = [=, this](const ApiError& error) {
        const auto mayOtherLoginHaveCreatedAccount = error.Status == internalServerError;
        // By the second try the other login may have finished creating the account. That try
        // reports to `onError` directly, so there is no third.
        if (mayOtherLoginHaveCreatedAccount)
            LogIn(succeed, onError);
        else
            CallIfSet(onError, error);
    };
    LogIn(succeed, tryAgainOrFail);
}

void Client::WithFreshToken(OnDone proceed, OnError onError)
{
    if (!HasSession())
        return NetworkClock::After(0, &_http, [onError] { CallIfSet(onError, ApiError{"Not connected to server."}); });
    if (NetworkClock::Now() < _tokenFreshUntil)
        return proceed();
    _waitingForToken.append({proceed, onError});
    // A longer queue means that a refresh is already running and will serve this call too.
    const auto isFirst = _waitingForToken.size() == 1;
    if (isFirst)
        RefreshToken();
}

void Client::RefreshToken()
{
    const auto proceed = [this] {
        // Empties the queue before any call runs. One that needs a token again then joins a new
        // queue and starts its own refresh.
        for (const auto& waiting : std::exchange(_waitingForToken, {}))
            waiting.Proceed();
    };
    const auto fail = [this](const ApiError& error) {
        for (const auto& waiting : std::exchange(_waitingForToken, {}))
            CallIfSet(waiting.Fail, error);
    };
    // A refused refresh token is replaced by logging in with the stored device id. After other
    // failures the tokens stay, so a later call can try again.
    const auto logInOrFail = [=, this](const ApiError& error) {
        if (error.Status == HttpResponse::Unauthorized)
            LogIn(proceed, fail);
        else
            fail(error);
    };
    AskForSession("/v2/account/session/refresh", {{"token", _refreshToken}}, proceed, logInOrFail);
}

void Client::ConnectSocket(OnDone onDone, OnError onError)
{
    const auto fail = [onError](const QString& why) { CallIfSet(onError, ApiError{why}); };
    // The URL is built only once the token is fresh, because it contains the token.
    const auto connect = [=, this] {
        const auto url = UrlOf(_settings.Scheme == "https" ? "wss" : "ws", "/ws?lang=en&status=true&token=" + _token);
        _socket.Connect(url, socketTimeOut, onDone, fail);
    };
    WithFreshToken(connect, onError);
}

void Client::GetAccount(Callback<ApiUser> onResult, OnError onError)
{
    const auto passUser = [onResult](const Json& answer) { CallIfSet(onResult, UserOf(answer["user"])); };
    SendAsPlayer({"GET", "/v2/account", {}, passUser, onError});
}

void Client::UpdateAccount(
    const std::optional<QString>& displayName, const std::optional<QString>& avatarUrl, OnDone onDone, OnError onError)
{
    // An unset value is left out, while an empty string is sent. Without either, the body is {}
    // and not null.
    auto body = Json::Object();
    if (displayName)
        body.Set("display_name", *displayName);
    if (avatarUrl)
        body.Set("avatar_url", *avatarUrl);
    SendAsPlayer({"PUT", "/v2/account", body, PassSuccess(onDone), onError});
}

void Client::GetUsers(const QStringList& ids, Callback<QList<ApiUser>> onResult, OnError onError)
{
    QStringList query;
    // Skips invalid ids silently, so the result can be shorter than `ids`; match users by id, not
    // by position.
    for (const auto& id : ids)
        if (IsUserId(id))
            query.append("ids=" + id);
    if (query.isEmpty())
        return NetworkClock::After(0, &_http, [onResult] { CallIfSet(onResult, QList<ApiUser>()); });
    SendAsPlayer({"GET", "/v2/user?" + query.join('&'), {}, PassList("users", UserOf, onResult), onError});
}

void Client::WriteStorageObjects(const QList<WriteStorageObject>& objects, OnDone onDone, OnError onError)
{
    auto list = Json::Array();
    // The names bind by position, so their order must follow the fields of `WriteStorageObject`.
    for (const auto& [collection, key, value, read, write, version] : objects)
        list.Append({{"collection", collection}, {"key", key}, {"value", value}, {"permission_read", read}, {"permission_write", write},
            {"version", version}});
    SendAsPlayer({"PUT", "/v2/storage", {{"objects", list}}, PassSuccess(onDone), onError});
}

void Client::ReadStorageObjects(const QList<StorageObjectId>& ids, Callback<QList<ApiStorageObject>> onResult, OnError onError)
{
    // Starts as an array, because without any ids a null value would be written instead of [].
    auto list = Json::Array();
    for (const auto& [collection, key, userId] : ids)
        list.Append({{"collection", collection}, {"key", key}, {"user_id", userId}});
    SendAsPlayer({"POST", "/v2/storage", {{"object_ids", list}}, PassList("objects", StorageObjectOf, onResult), onError});
}

void Client::ListUsersStorageObjects(
    const QString& collection, const QString& userId, Callback<QList<ApiStorageObject>> onResult, OnError onError)
{
    const auto owner = userId.isEmpty() ? _session.UserId : userId;
    // `owner` needs no encoding, because `SendAbout` sends nothing unless it is a plain UUID.
    const auto path = "/v2/storage/" + UrlEncoded(collection) + '/' + owner + "?limit=100";
    SendAbout(owner, {"GET", path, {}, PassList("objects", StorageObjectOf, onResult), onError});
}

void Client::WriteLeaderboardRecord(
    const QString& board, const LeaderboardRecordWrite& record, Callback<ApiLeaderboardRecord> onResult, OnError onError)
{
    // The score travels as text, which keeps all its digits even where JSON numbers are read as
    // doubles.
    Json body{{"score", QString::number(record.Score)}, {"subscore", "0"}, {"operator", static_cast<int>(record.Operator)}};
    if (!record.Metadata.isEmpty())
        body.Set("metadata", record.Metadata);
    const auto passRecord = [onResult](const Json& answer) { CallIfSet(onResult, LeaderboardRecordOf(answer)); };
    SendAsPlayer({"POST", "/v2/leaderboard/" + UrlEncoded(board), body, passRecord, onError});
}

void Client::ListLeaderboardRecords(const QString& board, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError)
{
    const auto path = "/v2/leaderboard/" + UrlEncoded(board) + "?limit=" + QString::number(limit);
    SendAsPlayer({"GET", path, {}, PassList("records", LeaderboardRecordOf, onResult), onError});
}

void Client::ListLeaderboardRecordsAroundOwner(
    const QString& board, const QString& ownerId, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError)
{
    const auto owner = ownerId.isEmpty() ? _session.UserId : ownerId;
    const auto path = "/v2/leaderboard/" + UrlEncoded(board) + "/owner/" + owner + "?limit=" + QString::number(limit);
    SendAbout(owner, {"GET", path, {}, PassList("records", LeaderboardRecordOf, onResult), onError});
}

void Client::AddFriend(const QString& id, OnDone onDone, OnError onError)
{
    SendAbout(id, {"POST", "/v2/friend?ids=" + id, {}, PassSuccess(onDone), onError});
}

void Client::DeleteFriend(const QString& id, OnDone onDone, OnError onError)
{
    SendAbout(id, {"DELETE", "/v2/friend?ids=" + id, {}, PassSuccess(onDone), onError});
}

void Client::ListFriends(Callback<ApiFriendList> onResult, OnError onError)
{
    // Asks for a single page of up to 1000 friends.
    SendAsPlayer({"GET", "/v2/friend?limit=1000", {}, PassList("friends", FriendOf, onResult), onError});
}

void Client::ListNotifications(Callback<QList<ApiNotification>> onResult, OnError onError)
{
    SendAsPlayer({"GET", "/v2/notification?limit=100", {}, PassList("notifications", NotificationOf, onResult), onError});
}

void Client::Rpc(const QString& id, const QString& payload, Callback<QString> onResult, OnError onError)
{
    const auto passPayload = [onResult](const Json& answer) { CallIfSet(onResult, answer["payload"].Text()); };
    // The payload is sent as a JSON string: {"a":1} goes out as "{\"a\":1}". An empty one is sent
    // as "" and not as a missing body.
    SendAsPlayer({"POST", "/v2/rpc/" + UrlEncoded(id), payload, passPayload, onError});
}

} // namespace Nakama
