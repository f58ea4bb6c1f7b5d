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
    void AuthenticateDevice(const QString& deviceId, Callback<Session> result, OnError error);
    bool HasSession() const { return !_token.isEmpty(); }
    const Session& CurrentSession() const { return _session; }

    /// The player appears online.
    void ConnectSocket(OnDone done, OnError error);
    bool IsSocketConnected() const { return _socket.IsConnected(); }
    Callback<ApiNotification> ReceivedNotification;

    void GetAccount(Callback<ApiUser> result, OnError error);
    /// What is not given stays as it is.
    void UpdateAccount(const std::optional<QString>& displayName, const std::optional<QString>& avatarUrl, OnDone done, OnError error);
    /// In any order, without the unknown ones.
    void GetUsers(const QStringList& ids, Callback<QList<ApiUser>> result, OnError error);

    void WriteStorageObjects(const QList<WriteStorageObject>& objects, OnDone done, OnError error);
    void ReadStorageObjects(const QList<StorageObjectId>& ids, Callback<QList<ApiStorageObject>> result, OnError error);
    /// At most 100. An empty user id is the player's own.
    void ListUsersStorageObjects(const QString& collection, const QString& userId, Callback<QList<ApiStorageObject>> result, OnError error);

    void WriteLeaderboardRecord(
        const QString& board, const LeaderboardRecordWrite& record, Callback<ApiLeaderboardRecord> result, OnError error);
    void ListLeaderboardRecords(const QString& board, int limit, Callback<ApiLeaderboardRecordList> result, OnError error);
    /// An empty owner id is the player's own.
    void ListLeaderboardRecordsAroundOwner(
        const QString& board, const QString& ownerId, int limit, Callback<ApiLeaderboardRecordList> result, OnError error);

    /// Invites, or accepts an invitation.
    void AddFriend(const QString& id, OnDone done, OnError error);
    /// Removes, or declines an invitation.
    void DeleteFriend(const QString& id, OnDone done, OnError error);
    /// At most 1000, of every state.
    void ListFriends(Callback<ApiFriendList> result, OnError error);
    /// At most 100, oldest first.
    void ListNotifications(Callback<QList<ApiNotification>> result, OnError error);

    /// The payloads are texts; the one sent may be empty.
    void Rpc(const QString& id, const QString& payload, Callback<QString> result, OnError error);

private:
    struct Call {
        QByteArray Method;
        /// With its query, encoded.
        QString Path;
        Json Body;
        Callback<Json> Result;
        OnError Error;
    };
    struct Waiting {
        OnDone Done;
        OnError Error;
    };

    QUrl UrlOf(const QString& scheme, const QString& path) const;
    void Send(const Call& call, const QByteArray& authorization);
    void SendAsPlayer(const Call& call, bool mayRepeat = true);
    /// Sends a call about another player. If nobody can have this id, it fails without a request.
    void SendAbout(const QString& userId, const Call& call);
    void AskForSession(const QString& path, const Json& body, OnDone done, OnError error);
    void LogIn(OnDone done, OnError error);
    void WithFreshToken(OnDone done, OnError error);
    void Refresh();

    Settings _settings;
    QString _deviceId;
    Session _session;
    QString _token;
    QString _refreshToken;
    /// In seconds, as the last login gave it.
    double _tokenLifetime = 0;
    /// On the clock of `NetworkClock`, since the device's own may be wrong.
    double _freshUntil = 0;
    QList<Waiting> _waitingForToken;
    Http _http;
    WebSocket _socket;
};

} // namespace Nakama
