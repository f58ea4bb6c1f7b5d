#pragma once

#include "Platform/Http.h"
#include "Platform/Json.h"
#include "Platform/PlayFabRecords.h"

namespace PlayFab {

struct Settings {
    /// For example "https://ABCD.playfabapi.com".
    QString Address;
    QString TitleId;
};

/// One player's connection to PlayFab. Before the login, calls fail with `NotLoggedIn`. The player's writes are sent one at a time, in
/// order. Each call runs exactly one of its callbacks, between frames, unless the client is deleted first.
class Client {
public:
    using OnError = Callback<PlayFabError>;

    explicit Client(Settings settings) : _settings(std::move(settings)) { }

    /// Logs in. When the session expires, the client logs in again automatically.
    void LoginWithAndroidDeviceID(const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> onResult, OnError onError);
    bool IsClientLoggedIn() const { return !_ticket.isEmpty(); }

    void GetTime(const GetTimeRequest& request, Callback<GetTimeResult> onResult, OnError onError);
    void GetTitleData(const GetTitleDataRequest& request, Callback<GetTitleDataResult> onResult, OnError onError);
    void GetUserData(const GetUserDataRequest& request, Callback<GetUserDataResult> onResult, OnError onError);
    /// Splits the data into several requests if it has more keys than one request may contain.
    void UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> onResult, OnError onError);

    void GetPlayerStatistics(const GetPlayerStatisticsRequest& request, Callback<GetPlayerStatisticsResult> onResult, OnError onError);
    void UpdatePlayerStatistics(
        const UpdatePlayerStatisticsRequest& request, Callback<UpdatePlayerStatisticsResult> onResult, OnError onError);
    void GetLeaderboard(const GetLeaderboardRequest& request, Callback<GetLeaderboardResult> onResult, OnError onError);
    void GetLeaderboardAroundPlayer(
        const GetLeaderboardAroundPlayerRequest& request, Callback<GetLeaderboardAroundPlayerResult> onResult, OnError onError);

    void GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> onResult, OnError onError);
    void GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> onResult, OnError onError);
    void UpdateUserTitleDisplayName(
        const UpdateUserTitleDisplayNameRequest& request, Callback<UpdateUserTitleDisplayNameResult> onResult, OnError onError);
    void UpdateAvatarUrl(const UpdateAvatarUrlRequest& request, Callback<EmptyResponse> onResult, OnError onError);
    void AddOrUpdateContactEmail(
        const AddOrUpdateContactEmailRequest& request, Callback<AddOrUpdateContactEmailResult> onResult, OnError onError);
    void AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> onResult, OnError onError);
    void RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> onResult, OnError onError);
    void GetFriendsList(const GetFriendsListRequest& request, Callback<GetFriendsListResult> onResult, OnError onError);

    void GetUserInventory(const GetUserInventoryRequest& request, Callback<GetUserInventoryResult> onResult, OnError onError);
    void GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> onResult, OnError onError);
    void GetStoreItems(const GetStoreItemsRequest& request, Callback<GetStoreItemsResult> onResult, OnError onError);
    void ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> onResult, OnError onError);
    void AddUserVirtualCurrency(
        const AddUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> onResult, OnError onError);
    void SubtractUserVirtualCurrency(
        const SubtractUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> onResult, OnError onError);
    /// Reports an error if the function fails or doesn't exist.
    void ExecuteCloudScript(const ExecuteCloudScriptRequest& request, Callback<ExecuteCloudScriptResult> onResult, OnError onError);
    /// Runs a CloudScript function for the player with this id, through PlayFab's server API. Instead of a login, this API requires the
    /// secret key that belongs to `Settings::TitleId`. The key is only sent over HTTPS or to this machine.
    void ExecuteCloudScriptAsServer(const QString& secretKey, const QString& playFabId, const ExecuteCloudScriptRequest& request,
        Callback<ExecuteCloudScriptResult> onResult, OnError onError);

    void CreateGroup(const QString& groupName, const EntityKey& entity, Callback<CreateGroupResponse> onResult, OnError onError);
    void GetGroup(const EntityKey& group, Callback<GetGroupResponse> onResult, OnError onError);
    void ListMembership(const EntityKey& entity, Callback<ListMembershipResponse> onResult, OnError onError);
    void ListMembershipOpportunities(const EntityKey& entity, Callback<ListMembershipOpportunitiesResponse> onResult, OnError onError);
    void InviteToGroup(const EntityKey& group, const EntityKey& entity, Callback<InviteToGroupResponse> onResult, OnError onError);
    void AcceptGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> onResult, OnError onError);
    void RemoveGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> onResult, OnError onError);
    void ListGroupMembers(const EntityKey& group, Callback<ListGroupMembersResponse> onResult, OnError onError);
    void IsMember(const EntityKey& group, const EntityKey& entity, Callback<IsMemberResponse> onResult, OnError onError);
    void RemoveMembers(const EntityKey& group, const QList<EntityKey>& members, Callback<EmptyResponse> onResult, OnError onError);

private:
    struct Call {
        QString Path;
        Json Body;
        Callback<Json> Succeed;
        OnError Fail;
        QString SecretKey;
        bool MayLogInAgain = true;
    };
    struct PendingWrite {
        QString Path;
        QList<Json> UnsentParts;
        Callback<Json> Succeed;
        OnError Fail;
    };

    void Read(const Call& call);
    void Write(const Call& call);
    /// Sends each part after the previous one has succeeded.
    void WriteInParts(const QString& path, QList<Json> parts, Callback<Json> onLastResult, OnError onError);
    void SendNextPart();
    /// Removes the first write and starts the next one.
    PendingWrite FinishWrite();
    bool IsLoggedInOrRefuse(const Call& call);
    void Send(const Call& call);
    void PassAnswer(Call call, const HttpResponse& response);
    void LogIn(const Json& body, Callback<Json> onResult, OnError onError);
    void Refuse(const Call& call, ErrorCode code, const QString& message);

    Settings _settings;
    Json _loginRequest;
    QString _ticket;
    QString _entityToken;
    /// The pending writes, in order. Only the first one is in progress.
    QList<PendingWrite> _writes;
    Http _http;
};

} // namespace PlayFab
