#pragma once

#include "Server/LocalServer.h"
#include "Server/Tokens.h"

namespace Local {

Response NakamaRefusal(int status, const QString& message);

/// A stand-in for Nakama. The application's three games, Charbarg, Ridad and Cassino, get the same title data and catalogue from
/// `title.ini`. Each game has its own leaderboards for the statistics in that file.
class NakamaPart : public Part {
public:
    explicit NakamaPart(LocalServer& server);
    void Step(double seconds) override;

    /// Returns the id of the player with this device, and creates the player if necessary. Clients append the name of the game to the
    /// device's id, so that each game has its own players.
    QString FindOrCreatePlayer(const QString& deviceId);
    /// Returns the stored user, with "username", "display_name", "avatar_url", "device" and more, or null if the id is unknown.
    Json User(const QString& id) const;
    void SetProfile(const QString& id, const QString& displayName, const QString& avatarUrl);

    /// Returns the value of an object, or null if there is none. An empty `userId` means an object owned by the server.
    Json Object(const QString& userId, const QString& collection, const QString& key) const;
    void SetObject(const QString& userId, const QString& collection, const QString& key, const Json& value);
    std::optional<qint64> Score(const QString& board, const QString& userId) const;
    void SetScore(const QString& board, const QString& userId, qint64 score, const Json& metadata = Json::Object());

    /// Sends a friend request from `userId` to `otherId`, or accepts the one from `otherId`.
    void AddFriend(const QString& userId, const QString& otherId);
    /// Returns 0 for friends, 1 if `userId` has sent a friend request, 2 if `otherId` has sent one, or nothing if there is neither a
    /// friendship nor a request.
    std::optional<int> FriendState(const QString& userId, const QString& otherId) const;
    void Notify(const QString& userId, int code, const QString& senderId, const QString& subject = {});

    int OpenSockets(const QString& userId) const;
    /// Invalidates all session tokens. The refresh tokens remain valid.
    void ExpireTokens() { _tokens = {}; }

    QString ServerKey = "mossyriver";

private:
    struct Call : Request {
        QString UserId;
        Json Input;
    };
    enum class Caller { Player, ServerKey };

    void AddOperation(
        const QByteArray& method, const QString& path, std::function<Json(const Call&)> operation, Caller caller = Caller::Player);
    QString UserOfToken(const QByteArray& token) const;
    QString TimeText() const { return _server.Now().toString(Qt::ISODate); }

    void AddAccountOperations();
    Json LogIn(const Call& call);
    /// Creates the tokens of a session. For a refreshed session, `firstIssued` is the time at which its first tokens were issued.
    Json NewSession(const QString& userId, std::optional<qint64> firstIssued = {}) const;
    Json UpdateAccount(const Call& call);
    Json PublicUser(const QString& userId) const;

    void AddStorageOperations();
    Json FindObject(const QString& userId, const QString& collection, const QString& key) const;
    Json TitleObject(const QString& collection, const QString& key) const;
    Json StoreObject(const QString& userId, const Json& object, const Json& value);
    Json CheckAndStoreObject(const QString& userId, const Json& object);

    void AddBoardOperations();
    QString UpdateRuleOf(const QString& board) const;
    QString ExpiryOf(const QString& board) const;
    QString CurrentRecordsKind(const QString& board) const;
    QList<Json> Ranking(const QString& board) const;
    Json WriteRecord(const Call& call);
    /// When a week has ended, gives prizes to the top hundred players on each game's weekly rating leaderboard. The prize depends on the
    /// player's rank.
    void PayLastWeek();
    Json RunProcedure(const QString& id, const Json& payload);

    void AddFriendOperations();
    void SetFriendState(const QString& userId, const QString& otherId, int state);
    void AddSocket(std::unique_ptr<QWebSocket> socket);
    void PingSockets();
    void SendToSockets(const QString& userId, const Json& message) const;

    LocalServer& _server;
    Tokens _tokens;
    Tokens _refreshTokens;
    /// The parent of all open sockets. The object name of a socket is its player's id.
    QObject _sockets;
    double _secondsSincePing = 0;
    /// The end of the current week.
    QString _currentWeek;
};

} // namespace Local
