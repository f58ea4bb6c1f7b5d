#pragma once

#include "Platform/Http.h"
#include "Platform/Json.h"
#include "Platform/PlayFabRecords.h"

namespace PlayFab {

struct Settings {
    /// Such as "https://ABCD.playfabapi.com".
    QString Address;
    QString TitleId;
};

/// One player's line to PlayFab. Every call is answered once, between frames; a call before the login gets the error
/// `NotLoggedIn`. Writes go out one at a time, in order. Calls still on their way end with the client, unanswered.
class Client {
public:
    using OnError = Callback<PlayFabError>;

    explicit Client(Settings settings) : _settings(std::move(settings)) { }

    /// When its ticket has run out, the client logs in again by itself.
    void LoginWithAndroidDeviceID(const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> result, OnError error);
    bool IsClientLoggedIn() const { return !_ticket.isEmpty(); }

    void GetTime(const GetTimeRequest& request, Callback<GetTimeResult> result, OnError error);
    void GetTitleData(const GetTitleDataRequest& request, Callback<GetTitleDataResult> result, OnError error);
    void GetUserData(const GetUserDataRequest& request, Callback<GetUserDataResult> result, OnError error);
    /// More keys than one request may hold go out in several.
    void UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> result, OnError error);

    void GetPlayerStatistics(const GetPlayerStatisticsRequest& request, Callback<GetPlayerStatisticsResult> result, OnError error);
    void UpdatePlayerStatistics(const UpdatePlayerStatisticsRequest& request, Callback<UpdatePlayerStatisticsResult> result, OnError error);
    void GetLeaderboard(const GetLeaderboardRequest& request, Callback<GetLeaderboardResult> result, OnError error);
    void GetLeaderboardAroundPlayer(
        const GetLeaderboardAroundPlayerRequest& request, Callback<GetLeaderboardAroundPlayerResult> result, OnError error);

    void GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> result, OnError error);
    void GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> result, OnError error);
    void UpdateUserTitleDisplayName(
        const UpdateUserTitleDisplayNameRequest& request, Callback<UpdateUserTitleDisplayNameResult> result, OnError error);
    void UpdateAvatarUrl(const UpdateAvatarUrlRequest& request, Callback<EmptyResponse> result, OnError error);
    void AddOrUpdateContactEmail(
        const AddOrUpdateContactEmailRequest& request, Callback<AddOrUpdateContactEmailResult> result, OnError error);
    void AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> result, OnError error);
    void RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> result, OnError error);
    void GetFriendsList(const GetFriendsListRequest& request, Callback<GetFriendsListResult> result, OnError error);

    void GetUserInventory(const GetUserInventoryRequest& request, Callback<GetUserInventoryResult> result, OnError error);
    void GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> result, OnError error);
    void GetStoreItems(const GetStoreItemsRequest& request, Callback<GetStoreItemsResult> result, OnError error);
    void ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> result, OnError error);
    void AddUserVirtualCurrency(
        const AddUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error);
    void SubtractUserVirtualCurrency(
        const SubtractUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error);
    /// A function that fails or is missing is an error.
    void ExecuteCloudScript(const ExecuteCloudScriptRequest& request, Callback<ExecuteCloudScriptResult> result, OnError error);
    /// Of the server API: it needs no login but the title's secret key, which travels only by HTTPS or within this machine.
    void ExecuteCloudScriptAsServer(const QString& secretKey, const QString& playFabId, const ExecuteCloudScriptRequest& request,
        Callback<ExecuteCloudScriptResult> result, OnError error);

    void CreateGroup(const QString& groupName, const EntityKey& entity, Callback<CreateGroupResponse> result, OnError error);
    void GetGroup(const EntityKey& group, Callback<GetGroupResponse> result, OnError error);
    void ListMembership(const EntityKey& entity, Callback<ListMembershipResponse> result, OnError error);
    void ListMembershipOpportunities(const EntityKey& entity, Callback<ListMembershipOpportunitiesResponse> result, OnError error);
    void InviteToGroup(const EntityKey& group, const EntityKey& entity, Callback<InviteToGroupResponse> result, OnError error);
    void AcceptGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> result, OnError error);
    void RemoveGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> result, OnError error);
    void ListGroupMembers(const EntityKey& group, Callback<ListGroupMembersResponse> result, OnError error);
    void IsMember(const EntityKey& group, const EntityKey& entity, Callback<IsMemberResponse> result, OnError error);
    void RemoveMembers(const EntityKey& group, const QList<EntityKey>& members, Callback<EmptyResponse> result, OnError error);

private:
    struct Call {
        QString Path;
        Json Body;
        Callback<Json> Result;
        OnError Error;
        QString SecretKey;
        bool MayLogInAgain = true;
    };

    void Read(const Call& call);
    void Write(const Call& call);
    /// The next part goes out when the one before has succeeded; the last one answers.
    void WriteInParts(const QString& path, QList<Json> bodies, Callback<Json> result, OnError error);
    void SendNextWrite();
    void Send(const Call& call);
    void TakeAnswer(Call call, const HttpResponse& response);
    void LogIn(const Json& body, Callback<Json> result, OnError error);
    void Refuse(const Call& call, ErrorCode code, const QString& message);

    Settings _settings;
    Json _login;
    QString _ticket;
    QString _entityToken;
    /// The first is on its way.
    QList<Call> _writes;
    Http _http;
};

} // namespace PlayFab
