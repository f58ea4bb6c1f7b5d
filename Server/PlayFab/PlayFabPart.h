#pragma once

#include "Platform/PlayFabRecords.h"
#include "Server/LocalServer.h"
#include "Server/Tokens.h"

namespace Local {

/// PlayFab's answer for this error.
Response PlayFabRefusal(PlayFab::ErrorCode code, const QString& message = {});

/// Stands in for PlayFab. It has the title "LOCAL", and any "LOCAL-…" with players of its own.
class PlayFabPart : public Part {
public:
    explicit PlayFabPart(LocalServer& server);
    /// When a week has ended, its best hundred are granted the products of their places.
    void Step(double seconds) override;

    /// The id of the device's player, who is made if there is none.
    QString FindOrCreatePlayer(const QString& deviceId, const QString& titleId = "LOCAL");
    /// "DisplayName", "AvatarUrl", "Email", "IsBanned", "EntityId", "Friends", "Currencies", "Inventory" and more.
    Json Player(const QString& id) const;
    void SetPlayer(const QString& id, const QString& member, const Json& value);

    QHash<QString, QString> UserData(const QString& id) const;
    /// Public keys; the others stay.
    void SetUserData(const QString& id, const QHash<QString, QString>& data);
    QHash<QString, int> Statistics(const QString& id) const;
    /// Replaces the values, also of statistics that usually add up.
    void SetStatistics(const QString& id, const QHash<QString, int>& values);
    void GrantItem(const QString& id, const QString& itemId, int uses = 1);
    /// Makes a group of these players. The first is its administrator.
    QString AddGroup(const QString& name, const QStringList& playerIds);
    void RemoveGroup(const QString& groupId);
    void ExpireTickets()
    {
        _tickets = {};
        _entityTokens = {};
    }

    /// The key of the server API. While it is empty, everybody is refused there.
    QString SecretKey = qEnvironmentVariable("LOCAL_SERVER_SECRET_KEY");

private:
    /// What an operation changes of the caller is stored after it.
    struct Call {
        Json Caller;
        const Json Body;
    };
    using Operation = std::function<Json(Call&)>;

    void AddOperation(const QString& path, Operation operation);
    /// Whose ticket the request carries. Null for a login, `true` for the server API.
    Json Authenticate(const Request& request) const;
    void Save(const Json& player);
    /// The player with this id in the caller's title; the caller if it is empty.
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
    /// The player whom the request names as "Entity", or else the caller.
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
    /// The weeks before this version of the weekly board have been paid.
    int _unpaidWeek = 0;
};

} // namespace Local
