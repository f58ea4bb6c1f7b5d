#pragma once

#include "Platform/Http.h"
#include "Platform/Json.h"
#include "Platform/NakamaRecords.h"
#include "Platform/WebSocket.h"

namespace Nakama {

struct Settings {
    QString Scheme = "http";
    QString Host;
    int Port = 7350;
    QString ServerKey;
};

/// One player's connection to Nakama, with its session and socket. Calls fail without a login. The session is refreshed automatically.
/// Each call runs exactly one of its callbacks, between frames, unless the client is deleted first.
class Client {
public:
    using OnDone = std::function<void()>;
    using OnError = Callback<ApiError>;

    explicit Client(Settings settings);

    /// Logs in, and creates the account if there is none. If a new device logs in twice at the same time, one login can fail, so it is
    /// retried once.
    void AuthenticateDevice(const QString& deviceId, Callback<Session> onResult, OnError onError);
    bool HasSession() const { return !_token.isEmpty(); }
    const Session& CurrentSession() const { return _session; }

    /// Opens the socket, which makes the player appear online.
    void ConnectSocket(OnDone onDone, OnError onError);
    bool IsSocketConnected() const { return _socket.IsConnected(); }
    Callback<ApiNotification> ReceivedNotification;

    void GetAccount(Callback<ApiUser> onResult, OnError onError);
    /// Changes only the values that are set.
    void UpdateAccount(const std::optional<QString>& displayName, const std::optional<QString>& avatarUrl, OnDone onDone, OnError onError);
    /// Returns the users in no particular order. Unknown ids are skipped.
    void GetUsers(const QStringList& ids, Callback<QList<ApiUser>> onResult, OnError onError);

    void WriteStorageObjects(const QList<WriteStorageObject>& objects, OnDone onDone, OnError onError);
    void ReadStorageObjects(const QList<StorageObjectId>& ids, Callback<QList<ApiStorageObject>> onResult, OnError onError);
    /// Returns at most 100 objects. If `userId` is empty, returns the player's own objects.
    void ListUsersStorageObjects(
        const QString& collection, const QString& userId, Callback<QList<ApiStorageObject>> onResult, OnError onError);

    void WriteLeaderboardRecord(
        const QString& board, const LeaderboardRecordWrite& record, Callback<ApiLeaderboardRecord> onResult, OnError onError);
    void ListLeaderboardRecords(const QString& board, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError);
    /// If `ownerId` is empty, returns the records around the player's own.
    void ListLeaderboardRecordsAroundOwner(
        const QString& board, const QString& ownerId, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError);

    /// Sends a friend request, or accepts one.
    void AddFriend(const QString& id, OnDone onDone, OnError onError);
    /// Removes a friend or a friend request.
    void DeleteFriend(const QString& id, OnDone onDone, OnError onError);
    /// Returns at most 1000 users, whatever their `FriendState`.
    void ListFriends(Callback<ApiFriendList> onResult, OnError onError);
    /// Returns at most 100 notifications, oldest first.
    void ListNotifications(Callback<QList<ApiNotification>> onResult, OnError onError);

    /// Calls a function on the server. Its input and result are strings, and the input may be empty.
    void Rpc(const QString& id, const QString& payload, Callback<QString> onResult, OnError onError);

private:
    struct Call {
        QByteArray Method;
        /// The encoded path, including the query.
        QString Path;
        Json Body;
        Callback<Json> Succeed;
        OnError Fail;
    };
    struct WaitingCall {
        OnDone Proceed;
        OnError Fail;
    };

    QUrl UrlOf(const QString& scheme, const QString& path) const;
    void Send(const Call& call, const QByteArray& authorization);
    void SendAsPlayer(const Call& call);
    /// Sends a call whose path contains a user id. Calls with an invalid id fail without being sent.
    void SendAbout(const QString& userId, const Call& call);
    void AskForSession(const QString& path, const Json& body, OnDone onDone, OnError onError);
    void ApplySession(const Json& answer, double askedAt);
    void LogIn(OnDone onDone, OnError onError);
    void WithFreshToken(OnDone proceed, OnError onError);
    void RefreshToken();

    Settings _settings;
    QString _deviceId;
    Session _session;
    QString _token;
    QString _refreshToken;
    /// The lifetime of a token in seconds, as reported by the last login.
    double _tokenLifetime = 0;
    /// The time after which the next call refreshes the token. Measured by `NetworkClock`, because the device's clock may be wrong.
    double _tokenFreshUntil = 0;
    QList<WaitingCall> _waitingForToken;
    Http _http;
    WebSocket _socket;
};

} // namespace Nakama
