#pragma once

#include "Server/LocalServer.h"
#include "Server/Tokens.h"

namespace Local {

/// Nakama's answer for an error with this HTTP status.
Response NakamaRefusal(int status, const QString& message);

/// Stands in for Nakama. Each game has a board for every statistic of the title, and the title's data and catalogue.
class NakamaPart : public Part {
public:
    explicit NakamaPart(LocalServer& server);
    void Step(double seconds) override;

    /// The id of the device's player, who is made if there is none. The game logs in with its name behind the device's id.
    QString FindOrCreatePlayer(const QString& deviceId);
    /// In the form of the wire: "username", "display_name", "avatar_url" and more.
    Json User(const QString& id) const;
    void SetProfile(const QString& id, const QString& displayName, const QString& avatarUrl);

    /// The value; null if there is none. Without a user id the object is the server's own.
    Json Object(const QString& userId, const QString& collection, const QString& key) const;
    void SetObject(const QString& userId, const QString& collection, const QString& key, const Json& value);
    std::optional<qint64> Score(const QString& board, const QString& userId) const;
    void SetScore(const QString& board, const QString& userId, qint64 score, const Json& metadata = Json::Object());

    /// The one invites the other, or accepts the other's invitation.
    void AddFriend(const QString& userId, const QString& otherId);
    /// 0 friends, 1 has invited the other, 2 was invited.
    std::optional<int> FriendState(const QString& userId, const QString& otherId) const;
    void Notify(const QString& userId, int code, const QString& senderId, const QString& subject = {});

    int OpenSockets(const QString& userId) const;
    /// Refresh tokens stay good.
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
    /// Refreshed tokens tell when the first ones were issued.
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
    /// Grants the best hundred of each game the products of their places, once a week has ended.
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
    /// Owns the open sockets, each named by its player's id.
    QObject _sockets;
    double _secondsSincePing = 0;
    /// When the running week ends.
    QString _currentWeek;
};

} // namespace Local
