#include "Platform/NakamaClient.h"
#include "Platform/CallIfSet.h"

#include <QUuid>

namespace Nakama {

namespace {

constexpr float socketTimeOut = 30;

QString Encoded(const QString& part)
{
    return QString::fromLatin1(QUrl::toPercentEncoding(part, {}, "."));
}

/// No other id may reach the server: one in a list fails the whole call, and "." in a path leads to everybody's data.
bool IsUserId(const QString& id)
{
    return QUuid::fromString(id).toString(QUuid::WithoutBraces) == id.toLower();
}

ApiUser UserOf(const Json& json)
{
    return {json["id"].Text(), json["username"].Text(), json["display_name"].Text(), json["avatar_url"].Text(), json["online"].Bool()};
}

ApiStorageObject ObjectOf(const Json& json)
{
    return {json["collection"].Text(), json["key"].Text(), json["user_id"].Text(), json["value"].Text(), json["version"].Text()};
}

ApiLeaderboardRecord RecordOf(const Json& json)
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

/// Hands over the list that the answer holds under this name.
template <class List, class Item>
Callback<Json> Listing(const char* name, Item (*read)(const Json&), Callback<List> result)
{
    return [=](const Json& answer) {
        QList<Item> items;
        for (const auto& item : answer[name].Items())
            items.append(read(item));
        CallIfSet(result, List{items});
    };
}

Callback<Json> Ending(Client::OnDone done)
{
    return [done](const Json&) { CallIfSet(done); };
}

} // namespace

Client::Client(Settings settings) : _settings(std::move(settings))
{
    _socket.Received = [this](const QString& message) {
        for (const auto& notification : Json::Read(message.toUtf8())["notifications"]["notifications"].Items())
            CallIfSet(ReceivedNotification, NotificationOf(notification));
    };
}

// Transport and session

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
    HttpRequest request{UrlOf(_settings.Scheme, call.Path), call.Method,
        {{"Authorization", authorization}, {"Content-Type", "application/json"}}, call.Body.IsNull() ? QByteArray() : call.Body.Write()};
    request.IsSentOnce = call.Method == "POST" && call.Path.startsWith("/v2/leaderboard/");
    _http.Send(request, [call](const HttpResponse& response) {
        const auto body = Json::Read(response.Body);
        if (response.IsOk() && body.IsObject())
            return call.Result(body);
        const auto message = response.Status == 0 ? response.Error : body["message"].Text();
        CallIfSet(call.Error, ApiError{message.isEmpty() ? "The answer cannot be read" : message, response.Status, body["code"].Int()});
    });
}

void Client::SendAsPlayer(const Call& call, bool mayRepeat)
{
    auto attempt = call;
    // If the token is refused, the call is repeated once with a fresh one: it can run out unnoticed while the game's clock stands
    // still.
    attempt.Error = [=, this](const ApiError& error) {
        if (error.Status != 401 || !mayRepeat)
            return CallIfSet(call.Error, error);
        _freshUntil = 0;
        SendAsPlayer(call, false);
    };
    WithFreshToken([=, this] { Send(attempt, "Bearer " + _token.toUtf8()); }, call.Error);
}

void Client::SendAbout(const QString& userId, const Call& call)
{
    if (IsUserId(userId))
        SendAsPlayer(call);
    else
        NetworkClock::After(0, &_http, [error = call.Error] { CallIfSet(error, ApiError{"Invalid user ID.", 400, 3}); });
}

void Client::AskForSession(const QString& path, const Json& body, OnDone done, OnError error)
{
    const auto keep = [=, this, askedAt = NetworkClock::Now()](const Json& answer) {
        const auto token = answer["token"].Text();
        const auto claims = Json::Read(QByteArray::fromBase64(token.section('.', 1, 1).toUtf8(), QByteArray::Base64UrlEncoding));
        if (claims["uid"].Text().isEmpty())
            return error({"The login gave no session", 200});
        const auto issued = claims.Has("iat") ? claims["iat"].Long() : QDateTime::currentSecsSinceEpoch();
        _session = {claims["uid"].Text(), claims["usn"].Text(), answer["created"].Bool(), issued, claims["exp"].Long()};
        // Only the first token tells how long tokens last. In a refreshed one the time of issue is still that of the first.
        if (_tokenLifetime == 0)
            _tokenLifetime = static_cast<double>(_session.ExpireTime - issued);
        _token = token;
        _refreshToken = answer["refresh_token"].Text();
        _freshUntil = askedAt + 0.8 * _tokenLifetime;
        done();
    };
    Send({"POST", path, body, keep, error}, "Basic " + (_settings.ServerKey + ':').toUtf8().toBase64());
}

void Client::LogIn(OnDone done, OnError error)
{
    _tokenLifetime = 0;
    AskForSession("/v2/account/authenticate/device?create=true", {{"id", _deviceId}}, done, error);
}

void Client::AuthenticateDevice(const QString& deviceId, Callback<Session> result, OnError error)
{
    _deviceId = deviceId;
    const auto done = [=, this] { CallIfSet(result, Session(_session)); };
    const auto fail = [=](const ApiError& failure) { CallIfSet(error, failure); };
    LogIn(done, [=, this](const ApiError& failure) { failure.Status == 500 ? LogIn(done, fail) : fail(failure); });
}

void Client::WithFreshToken(OnDone done, OnError error)
{
    if (!HasSession())
        return NetworkClock::After(0, &_http, [error] { CallIfSet(error, ApiError{"Not connected to server."}); });
    if (NetworkClock::Now() < _freshUntil)
        return done();
    _waitingForToken.append({done, error});
    if (_waitingForToken.size() == 1)
        Refresh();
}

void Client::Refresh()
{
    const auto done = [this] {
        for (const auto& waiting : std::exchange(_waitingForToken, {}))
            waiting.Done();
    };
    const auto fail = [this](const ApiError& error) {
        for (const auto& waiting : std::exchange(_waitingForToken, {}))
            CallIfSet(waiting.Error, error);
    };
    AskForSession("/v2/account/session/refresh", {{"token", _refreshToken}}, done,
        [=, this](const ApiError& error) { error.Status == 401 ? LogIn(done, fail) : fail(error); });
}

void Client::ConnectSocket(OnDone done, OnError error)
{
    const auto connect = [=, this] {
        const auto url = UrlOf(_settings.Scheme == "https" ? "wss" : "ws", "/ws?lang=en&status=true&token=" + _token);
        _socket.Connect(url, socketTimeOut, done, [error](const QString& why) { CallIfSet(error, ApiError{why}); });
    };
    WithFreshToken(connect, error);
}

// Accounts

void Client::GetAccount(Callback<ApiUser> result, OnError error)
{
    SendAsPlayer({"GET", "/v2/account", {}, [result](const Json& answer) { CallIfSet(result, UserOf(answer["user"])); }, error});
}

void Client::UpdateAccount(const std::optional<QString>& displayName, const std::optional<QString>& avatarUrl, OnDone done, OnError error)
{
    auto body = Json::Object();
    if (displayName)
        body.Set("display_name", *displayName);
    if (avatarUrl)
        body.Set("avatar_url", *avatarUrl);
    SendAsPlayer({"PUT", "/v2/account", body, Ending(done), error});
}

void Client::GetUsers(const QStringList& ids, Callback<QList<ApiUser>> result, OnError error)
{
    QStringList query;
    for (const auto& id : ids)
        if (IsUserId(id))
            query.append("ids=" + id);
    if (query.isEmpty())
        return NetworkClock::After(0, &_http, [result] { CallIfSet(result, QList<ApiUser>()); });
    SendAsPlayer({"GET", "/v2/user?" + query.join('&'), {}, Listing("users", UserOf, result), error});
}

// Storage

void Client::WriteStorageObjects(const QList<WriteStorageObject>& objects, OnDone done, OnError error)
{
    auto list = Json::Array();
    for (const auto& [collection, key, value, read, write, version] : objects)
        list.Append({{"collection", collection}, {"key", key}, {"value", value}, {"permission_read", read}, {"permission_write", write},
            {"version", version}});
    SendAsPlayer({"PUT", "/v2/storage", {{"objects", list}}, Ending(done), error});
}

void Client::ReadStorageObjects(const QList<StorageObjectId>& ids, Callback<QList<ApiStorageObject>> result, OnError error)
{
    auto list = Json::Array();
    for (const auto& [collection, key, userId] : ids)
        list.Append({{"collection", collection}, {"key", key}, {"user_id", userId}});
    SendAsPlayer({"POST", "/v2/storage", {{"object_ids", list}}, Listing("objects", ObjectOf, result), error});
}

void Client::ListUsersStorageObjects(
    const QString& collection, const QString& userId, Callback<QList<ApiStorageObject>> result, OnError error)
{
    const auto owner = userId.isEmpty() ? _session.UserId : userId;
    SendAbout(
        owner, {"GET", "/v2/storage/" + Encoded(collection) + '/' + owner + "?limit=100", {}, Listing("objects", ObjectOf, result), error});
}

// Leaderboards

void Client::WriteLeaderboardRecord(
    const QString& board, const LeaderboardRecordWrite& record, Callback<ApiLeaderboardRecord> result, OnError error)
{
    Json body{{"score", QString::number(record.Score)}, {"subscore", "0"}, {"operator", static_cast<int>(record.Operator)}};
    if (!record.Metadata.isEmpty())
        body.Set("metadata", record.Metadata);
    SendAsPlayer(
        {"POST", "/v2/leaderboard/" + Encoded(board), body, [result](const Json& answer) { CallIfSet(result, RecordOf(answer)); }, error});
}

void Client::ListLeaderboardRecords(const QString& board, int limit, Callback<ApiLeaderboardRecordList> result, OnError error)
{
    const auto path = "/v2/leaderboard/" + Encoded(board) + "?limit=" + QString::number(limit);
    SendAsPlayer({"GET", path, {}, Listing("records", RecordOf, result), error});
}

void Client::ListLeaderboardRecordsAroundOwner(
    const QString& board, const QString& ownerId, int limit, Callback<ApiLeaderboardRecordList> result, OnError error)
{
    const auto owner = ownerId.isEmpty() ? _session.UserId : ownerId;
    const auto path = "/v2/leaderboard/" + Encoded(board) + "/owner/" + owner + "?limit=" + QString::number(limit);
    SendAbout(owner, {"GET", path, {}, Listing("records", RecordOf, result), error});
}

// Friends, notifications and procedures

void Client::AddFriend(const QString& id, OnDone done, OnError error)
{
    SendAbout(id, {"POST", "/v2/friend?ids=" + id, {}, Ending(done), error});
}

void Client::DeleteFriend(const QString& id, OnDone done, OnError error)
{
    SendAbout(id, {"DELETE", "/v2/friend?ids=" + id, {}, Ending(done), error});
}

void Client::ListFriends(Callback<ApiFriendList> result, OnError error)
{
    SendAsPlayer({"GET", "/v2/friend?limit=1000", {}, Listing("friends", FriendOf, result), error});
}

void Client::ListNotifications(Callback<QList<ApiNotification>> result, OnError error)
{
    SendAsPlayer({"GET", "/v2/notification?limit=100", {}, Listing("notifications", NotificationOf, result), error});
}

void Client::Rpc(const QString& id, const QString& payload, Callback<QString> result, OnError error)
{
    SendAsPlayer(
        {"POST", "/v2/rpc/" + Encoded(id), payload, [result](const Json& answer) { CallIfSet(result, answer["payload"].Text()); }, error});
}

} // namespace Nakama
