#include "Platform/PlayFabClient.h"
#include "Platform/PlayFabDecoding.h"

namespace PlayFab {

namespace {

constexpr int keysInOneUpdate = 10;
constexpr int statisticsInOneUpdate = 25;

/// Without the texts and lists that are empty.
Json Given(Json body)
{
    for (const auto& [name, value] : body.Members()) {
        if (value == "" || value == Json::Array())
            body.Remove(name);
    }
    return body;
}

Json NameAndAvatar()
{
    return {{"ShowDisplayName", true}, {"ShowAvatarUrl", true}};
}

Json ToJson(const EntityKey& key)
{
    return Given({{"Id", key.Id}, {"Type", key.Type}});
}

Json ToJson(const EntityKey& group, const EntityKey& entity)
{
    return {{"Group", ToJson(group)}, {"Entity", ToJson(entity)}};
}

Json ToJson(const QList<EntityKey>& keys)
{
    auto list = Json::Array();
    for (const auto& key : keys)
        list.Append(ToJson(key));
    return list;
}

Json ToJson(const AddUserVirtualCurrencyRequest& request)
{
    return {{"VirtualCurrency", request.VirtualCurrency}, {"Amount", request.Amount}};
}

Json ToJson(const ExecuteCloudScriptRequest& request)
{
    return {{"FunctionName", request.FunctionName}, {"FunctionParameter", Json::Read(request.FunctionParameter.toUtf8())},
        {"GeneratePlayStreamEvent", request.GeneratePlayStreamEvent}};
}

Json ToJson(const GetPlayerCombinedInfoRequestParams& wanted)
{
    return {{"GetTitleData", wanted.GetTitleData}, {"GetUserData", wanted.GetUserData}, {"GetPlayerStatistics", wanted.GetPlayerStatistics},
        {"GetPlayerProfile", wanted.GetPlayerProfile}, {"GetUserInventory", wanted.GetUserInventory},
        {"GetUserVirtualCurrency", wanted.GetUserVirtualCurrency}};
}

} // namespace

void Client::LoginWithAndroidDeviceID(const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> result, OnError error)
{
    const Json body{{"TitleId", request.TitleId.isEmpty() ? _settings.TitleId : request.TitleId},
        {"AndroidDeviceId", request.AndroidDeviceId}, {"AndroidDevice", request.AndroidDevice}, {"CreateAccount", request.CreateAccount},
        {"InfoRequestParameters", ToJson(request.InfoRequestParameters)}};
    LogIn(body, Decoding(result), error);
}

void Client::UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> result, OnError error)
{
    const Json empty{{"Permission", request.Permission == UserDataPermission::Public ? "Public" : "Private"}};
    QList<Json> bodies(1, empty);
    int keys = 0;
    const auto bodyWithRoom
        = [&]() -> Json& { return keys++ / keysInOneUpdate < bodies.size() ? bodies.last() : bodies.emplace_back(empty); };
    for (const auto& [key, value] : Json(request.Data).Members())
        bodyWithRoom().GetOrAdd("Data").Set(key, value);
    for (const auto& key : request.KeysToRemove)
        bodyWithRoom().GetOrAdd("KeysToRemove").Append(key);
    WriteInParts("/Client/UpdateUserData", bodies, Decoding(result), error);
}

void Client::UpdatePlayerStatistics(
    const UpdatePlayerStatisticsRequest& request, Callback<UpdatePlayerStatisticsResult> result, OnError error)
{
    QList<Json> bodies(1, Json{{"Statistics", Json::Array()}});
    int count = 0;
    for (const auto& [name, value] : request.Statistics) {
        auto& body = count++ / statisticsInOneUpdate < bodies.size() ? bodies.last() : bodies.emplace_back();
        body.GetOrAdd("Statistics").Append({{"StatisticName", name}, {"Value", value}});
    }
    WriteInParts("/Client/UpdatePlayerStatistics", bodies, Decoding(result), error);
}

void Client::ExecuteCloudScript(const ExecuteCloudScriptRequest& request, Callback<ExecuteCloudScriptResult> result, OnError error)
{
    Write({"/Client/ExecuteCloudScript", ToJson(request), Decoding(result), error});
}

void Client::ExecuteCloudScriptAsServer(const QString& secretKey, const QString& playFabId, const ExecuteCloudScriptRequest& request,
    Callback<ExecuteCloudScriptResult> result, OnError error)
{
    const Call call{"/Server/ExecuteCloudScript", ToJson(request).Set("PlayFabId", playFabId), Decoding(result), error, secretKey, false};
    const QUrl address(_settings.Address);
    if (address.scheme() == "https" || address.host() == "localhost" || QHostAddress(address.host()).isLoopback())
        Send(call);
    else
        Refuse(call, ErrorCode::NotAuthorized, "The secret key is sent only by HTTPS");
}

void Client::GetTime(const GetTimeRequest&, Callback<GetTimeResult> result, OnError error)
{
    Read({"/Client/GetTime", Json::Object(), Decoding(result), error});
}

void Client::GetTitleData(const GetTitleDataRequest& request, Callback<GetTitleDataResult> result, OnError error)
{
    Read({"/Client/GetTitleData", Given({{"Keys", request.Keys}}), Decoding(result), error});
}

void Client::GetUserData(const GetUserDataRequest& request, Callback<GetUserDataResult> result, OnError error)
{
    Read({"/Client/GetUserData", Given({{"PlayFabId", request.PlayFabId}, {"Keys", request.Keys}}), Decoding(result), error});
}

void Client::GetPlayerStatistics(const GetPlayerStatisticsRequest& request, Callback<GetPlayerStatisticsResult> result, OnError error)
{
    Read({"/Client/GetPlayerStatistics", Given({{"StatisticNames", request.StatisticNames}}), Decoding(result), error});
}

void Client::GetLeaderboard(const GetLeaderboardRequest& request, Callback<GetLeaderboardResult> result, OnError error)
{
    const Json body = {{"StatisticName", request.StatisticName}, {"StartPosition", request.StartPosition},
        {"MaxResultsCount", request.MaxResultsCount.value_or(10)}, {"ProfileConstraints", NameAndAvatar()}};
    Read({"/Client/GetLeaderboard", body, Decoding(result), error});
}

void Client::GetLeaderboardAroundPlayer(
    const GetLeaderboardAroundPlayerRequest& request, Callback<GetLeaderboardAroundPlayerResult> result, OnError error)
{
    const Json body = Given({{"StatisticName", request.StatisticName}, {"PlayFabId", request.PlayFabId},
        {"MaxResultsCount", request.MaxResultsCount.value_or(10)}, {"ProfileConstraints", NameAndAvatar()}});
    Read({"/Client/GetLeaderboardAroundPlayer", body, Decoding(result), error});
}

void Client::GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> result, OnError error)
{
    const Json body = Given({{"PlayFabId", request.PlayFabId}, {"ProfileConstraints", NameAndAvatar()}});
    Read({"/Client/GetPlayerProfile", body, Decoding(result), error});
}

void Client::GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> result, OnError error)
{
    Read({"/Client/GetAccountInfo", Given({{"PlayFabId", request.PlayFabId}}), Decoding(result), error});
}

void Client::UpdateUserTitleDisplayName(
    const UpdateUserTitleDisplayNameRequest& request, Callback<UpdateUserTitleDisplayNameResult> result, OnError error)
{
    Write({"/Client/UpdateUserTitleDisplayName", {{"DisplayName", request.DisplayName}}, Decoding(result), error});
}

void Client::UpdateAvatarUrl(const UpdateAvatarUrlRequest& request, Callback<EmptyResponse> result, OnError error)
{
    Write({"/Client/UpdateAvatarUrl", {{"ImageUrl", request.ImageUrl}}, Decoding(result), error});
}

void Client::AddOrUpdateContactEmail(
    const AddOrUpdateContactEmailRequest& request, Callback<AddOrUpdateContactEmailResult> result, OnError error)
{
    Write({"/Client/AddOrUpdateContactEmail", {{"EmailAddress", request.EmailAddress}}, Decoding(result), error});
}

void Client::AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> result, OnError error)
{
    Write({"/Client/AddFriend", {{"FriendPlayFabId", request.FriendPlayFabId}}, Decoding(result), error});
}

void Client::RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> result, OnError error)
{
    Write({"/Client/RemoveFriend", {{"FriendPlayFabId", request.FriendPlayFabId}}, Decoding(result), error});
}

void Client::GetFriendsList(const GetFriendsListRequest&, Callback<GetFriendsListResult> result, OnError error)
{
    Read({"/Client/GetFriendsList", {{"ProfileConstraints", NameAndAvatar()}}, Decoding(result), error});
}

void Client::GetUserInventory(const GetUserInventoryRequest&, Callback<GetUserInventoryResult> result, OnError error)
{
    Read({"/Client/GetUserInventory", Json::Object(), Decoding(result), error});
}

void Client::GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> result, OnError error)
{
    Read({"/Client/GetCatalogItems", Given({{"CatalogVersion", request.CatalogVersion}}), Decoding(result), error});
}

void Client::GetStoreItems(const GetStoreItemsRequest& request, Callback<GetStoreItemsResult> result, OnError error)
{
    const Json body = Given({{"StoreId", request.StoreId}, {"CatalogVersion", request.CatalogVersion}});
    Read({"/Client/GetStoreItems", body, Decoding(result), error});
}

void Client::ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> result, OnError error)
{
    const Json body = {{"ItemInstanceId", request.ItemInstanceId}, {"ConsumeCount", request.ConsumeCount}};
    Write({"/Client/ConsumeItem", body, Decoding(result), error});
}

void Client::AddUserVirtualCurrency(
    const AddUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error)
{
    Write({"/Client/AddUserVirtualCurrency", ToJson(request), Decoding(result), error});
}

void Client::SubtractUserVirtualCurrency(
    const SubtractUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error)
{
    Write({"/Client/SubtractUserVirtualCurrency", ToJson(request), Decoding(result), error});
}

void Client::CreateGroup(const QString& groupName, const EntityKey& entity, Callback<CreateGroupResponse> result, OnError error)
{
    Write({"/Group/CreateGroup", {{"GroupName", groupName}, {"Entity", ToJson(entity)}}, Decoding(result), error});
}

void Client::GetGroup(const EntityKey& group, Callback<GetGroupResponse> result, OnError error)
{
    Read({"/Group/GetGroup", {{"Group", ToJson(group)}}, Decoding(result), error});
}

void Client::ListMembership(const EntityKey& entity, Callback<ListMembershipResponse> result, OnError error)
{
    Read({"/Group/ListMembership", {{"Entity", ToJson(entity)}}, Decoding(result), error});
}

void Client::ListMembershipOpportunities(const EntityKey& entity, Callback<ListMembershipOpportunitiesResponse> result, OnError error)
{
    Read({"/Group/ListMembershipOpportunities", {{"Entity", ToJson(entity)}}, Decoding(result), error});
}

void Client::InviteToGroup(const EntityKey& group, const EntityKey& entity, Callback<InviteToGroupResponse> result, OnError error)
{
    Write({"/Group/InviteToGroup", ToJson(group, entity), Decoding(result), error});
}

void Client::AcceptGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> result, OnError error)
{
    Write({"/Group/AcceptGroupInvitation", ToJson(group, entity), Decoding(result), error});
}

void Client::RemoveGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> result, OnError error)
{
    Write({"/Group/RemoveGroupInvitation", ToJson(group, entity), Decoding(result), error});
}

void Client::ListGroupMembers(const EntityKey& group, Callback<ListGroupMembersResponse> result, OnError error)
{
    Read({"/Group/ListGroupMembers", {{"Group", ToJson(group)}}, Decoding(result), error});
}

void Client::IsMember(const EntityKey& group, const EntityKey& entity, Callback<IsMemberResponse> result, OnError error)
{
    Read({"/Group/IsMember", ToJson(group, entity), Decoding(result), error});
}

void Client::RemoveMembers(const EntityKey& group, const QList<EntityKey>& members, Callback<EmptyResponse> result, OnError error)
{
    Write({"/Group/RemoveMembers", {{"Group", ToJson(group)}, {"Members", ToJson(members)}}, Decoding(result), error});
}

} // namespace PlayFab
