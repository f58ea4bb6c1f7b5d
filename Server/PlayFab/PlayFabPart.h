#pragma once

#include "Platform/PlayFabRecords.h"
#include "Server/LocalServer.h"
#include "Server/Tokens.h"

namespace Local {

Response PlayFabRefusal(PlayFab::ErrorCode code, const QString& message = {});

/// A stand-in for PlayFab. A title is a game that is registered with PlayFab, and has its own players. This class accepts the title id
/// "LOCAL" and all that begin with "LOCAL-".
class PlayFabPart : public Part {
public:
    explicit PlayFabPart(LocalServer& server);
    /// Checks whether a week has ended. If so, gives prizes to the top hundred players in each game's weekly leaderboard.
    void Step(double seconds) override;

    /// Returns the id of the player with this device, and creates the player if necessary.
    QString FindOrCreatePlayer(const QString& deviceId, const QString& titleId = "LOCAL");
    /// Returns the player's data, such as "DisplayName", "AvatarUrl", "Email", "IsBanned", "EntityId", "Friends", "Currencies" and
    /// "Inventory".
    Json Player(const QString& id) const;
    void SetPlayer(const QString& id, const QString& member, const Json& value);

    QHash<QString, QString> UserData(const QString& id) const;
    /// Stores these values as public data. Other keys keep their values.
    void SetUserData(const QString& id, const QHash<QString, QString>& data);
    QHash<QString, int> Statistics(const QString& id) const;
    /// Replaces the current values, even for statistics that normally accumulate.
    void SetStatistics(const QString& id, const QHash<QString, int>& values);
    void GrantItem(const QString& id, const QString& itemId, int uses = 1);
    /// Creates a group with these players. The first one is its administrator.
    QString AddGroup(const QString& name, const QStringList& playerIds);
    void RemoveGroup(const QString& groupId);
    void ExpireTickets()
    {
        _tickets = {};
        _entityTokens = {};
    }

    /// The key for the server API. While it is empty, all requests to that API are refused.
    QString SecretKey = qEnvironmentVariable("LOCAL_SERVER_SECRET_KEY");

private:
    /// A request. Changes to `Caller` are stored after the operation.
    struct Call {
        Json Caller;
        const Json Body;
    };
    using Operation = std::function<Json(Call&)>;

    void AddOperation(const QString& path, Operation operation);
    /// Returns the logged-in player who sent the request. Returns null for a login, or `true` for an authenticated request to the server
    /// API.
    Json Authenticate(const Request& request) const;
    void Save(const Json& player);
    /// Returns the player with this id, who must belong to the same title as the caller. An empty id means the caller.
    Json PlayerOrCaller(const Call& call, const QString& id) const;
    QString TimeText(qint64 secondsFromNow = 0) const;

    void AddAccountOperations();
    Json LogIn(const Json& body);
    Json InfoPayload(const Json& player, const Json& wanted) const;
    Json ChangeDisplayName(Call& call) const;
    Json ListFriends(const Call& call) const;
    Json AddFriend(Call& call) const;

    void AddDataOperations();
    void WriteData(Json& player, const Json& data, const QString& permission) const;
    Json UpdateUserData(Call& call) const;
    int CurrentVersionOf(const QString& statistic) const;
    Json CurrentStatisticsOf(const Json& player, const QStringList& names = {}) const;
    void WriteStatistic(Json& player, const QString& name, int value) const;
    Json UpdateStatistics(Call& call) const;
    QList<Json> Ranking(const Call& call) const;
    Json LeaderboardAnswer(const Call& call, const QList<Json>& entries) const;
    Json LeaderboardAround(const Call& call) const;

    void AddEconomyOperations();
    Json BalancesOf(const Json& player) const;
    Json ChangeBalance(Call& call, int sign) const;
    Json Catalog(const QString& version) const;
    Json StoreItems(const Json& body) const;
    void CopyDataAndStatistics(const Json& from, Json& to) const;
    enum class ScriptCaller { Player, Administrator };
    Json RunScript(Call& call, ScriptCaller scriptCaller);

    void AddGroupOperations();
    Json GroupOf(const Call& call) const;
    Json PlayerOfEntity(const Json& key) const;
    /// Returns the player that the request names as "Entity", or the caller if the request has no "Entity".
    Json EntityOrCaller(const Call& call) const;
    Json MemberOf(const QString& playerId) const;
    Json CreateGroup(const Json& founder, const QString& name);
    Json InvitationOf(const Json& group, const QString& playerId) const;
    Json ListMembership(const Call& call) const;
    Json ListInvitations(const Call& call) const;
    Json ListMembers(const Call& call) const;
    Json Invite(const Call& call);
    enum class InvitationEnd { Accepted, Removed };
    Json EndInvitation(const Call& call, InvitationEnd end);
    Json RemoveMembers(const Call& call);

    LocalServer& _server;
    Tokens _tickets;
    Tokens _entityTokens;
    /// The first week whose prizes haven't been granted yet, as returned by `WeekNumber`, or 0 before the first `Step`.
    int _unpaidWeek = 0;
};

} // namespace Local
