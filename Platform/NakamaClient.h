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

/// One player's line to Nakama, with its session and its socket. Every call is answered once, between frames; one
/// before the login gets an error. The session is kept fresh, and its tokens never leave the client. Calls still on
/// their way end with the client, unanswered.
class Client {
public:
    using OnDone = std::function<void()>;
    using OnError = Callback<ApiError>;

    explicit Client(Settings settings);

    /// Makes the account if there is none. Two first logins of one device can collide: the loser tries once more.
    void AuthenticateDevice(const QString& deviceId, Callback<Session> onResult, OnError onError);
    bool HasSession() const { return !_token.isEmpty(); }
    const Session& CurrentSession() const { return _session; }

    /// The player appears online.
    void ConnectSocket(OnDone onDone, OnError onError);
    bool IsSocketConnected() const { return _socket.IsConnected(); }
    Callback<ApiNotification> ReceivedNotification;

    void GetAccount(Callback<ApiUser> onResult, OnError onError);
    /// What is not given stays as it is.
    void UpdateAccount(const std::optional<QString>& displayName, const std::optional<QString>& avatarUrl, OnDone onDone, OnError onError);
    /// In any order, without the unknown ones.
    void GetUsers(const QStringList& ids, Callback<QList<ApiUser>> onResult, OnError onError);

    void WriteStorageObjects(const QList<WriteStorageObject>& objects, OnDone onDone, OnError onError);
    void ReadStorageObjects(const QList<StorageObjectId>& ids, Callback<QList<ApiStorageObject>> onResult, OnError onError);
    /// At most 100. An empty user id is the player's own.
    void ListUsersStorageObjects(
        const QString& collection, const QString& userId, Callback<QList<ApiStorageObject>> onResult, OnError onError);

    void WriteLeaderboardRecord(
        const QString& board, const LeaderboardRecordWrite& record, Callback<ApiLeaderboardRecord> onResult, OnError onError);
    void ListLeaderboardRecords(const QString& board, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError);
    /// An empty owner id is the player's own.
    void ListLeaderboardRecordsAroundOwner(
        const QString& board, const QString& ownerId, int limit, Callback<ApiLeaderboardRecordList> onResult, OnError onError);

    /// Invites, or accepts an invitation.
    void AddFriend(const QString& id, OnDone onDone, OnError onError);
    /// Removes, or declines an invitation.
    void DeleteFriend(const QString& id, OnDone onDone, OnError onError);
    /// At most 1000, of every state.
    void ListFriends(Callback<ApiFriendList> onResult, OnError onError);
    /// At most 100, oldest first.
    void ListNotifications(Callback<QList<ApiNotification>> onResult, OnError onError);

    /// The payloads are texts; the one sent may be empty.
    void Rpc(const QString& id, const QString& payload, Callback<QString> onResult, OnError onError);

private:
    struct Call {
        QByteArray Method;
        /// With its query, encoded.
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
    /// Sends a call about another player. If nobody can have this id, it fails without a request.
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
    /// In seconds, as the last login gave it.
    double _tokenLifetime = 0;
    /// On the clock of `NetworkClock`, since the device's own may be wrong.
    double _tokenFreshUntil = 0;
    QList<WaitingCall> _waitingForToken;
    Http _http;
    WebSocket _socket;
};

} // namespace Nakama
