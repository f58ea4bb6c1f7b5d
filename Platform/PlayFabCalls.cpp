/*
 * Translates typed requests into PlayFab's JSON bodies and hands them on with a path, the wrapped
 * result callback and the error callback. Queries go to Read, and changes to Write. Updates of
 * user data and statistics can exceed the size of one request, so they are cut into parts for
 * WriteInParts. The login and the script call with a secret key take their own routes. Optional
 * parameters that are empty are mostly removed from the body before it is passed on.
 */
#include "Platform/PlayFabClient.h"
#include "Platform/PlayFabDecoding.h"

namespace PlayFab {

namespace {

// Set and removed keys count together towards this limit.
constexpr int mostKeysInUpdate = 10;
constexpr int mostStatisticsInUpdate = 25;

/// Removes empty strings and lists. They are optional parameters that the caller hasn't set, and PlayFab uses its defaults for them.
Json WithoutEmptyMembers(Json body)
{
    // Only the top level is checked, so a nested object has to be stripped when it is built, as
    // ToJson does for an entity key. For example, an empty PlayFabId with Keys ["a"] leaves just
    // {"Keys": ["a"]}.
    for (const auto& [name, value] : body.Members()) {
        if (value == "" || value == Json::Array())
            body.Remove(name);
    }
    return body;
}

// Asks PlayFab to fill in these two fields of a player profile. The leaderboard, friends and
// profile calls share it, so that they request the same fields.
Json NameAndAvatar()
{
    return {{"ShowDisplayName", true}, {"ShowAvatarUrl", true}};
}

Json ToJson(const EntityKey& key)
{
    // A key without a type is sent as its Id alone.
    return WithoutEmptyMembers({{"Id", key.Id}, {"Type", key.Type}});
}

Json ToJson(const EntityKey& group, const EntityKey& entity)
{
    return {{"Group", ToJson(group)}, {"Entity", ToJson(entity)}};
}

Json ToJson(const QList<EntityKey>& keys)
{
    // Starts as an array, so that an empty list of keys is still sent as a list.
    auto list = Json::Array();
    for (const auto& key : keys)
        list.Append(ToJson(key));
    return list;
}

// Serves both adding and subtracting. The amount is sent unchanged and the path decides the
// direction, so an Amount of 50 adds 50 in one call and takes away 50 in the other.
Json ToJson(const AddUserVirtualCurrencyRequest& request)
{
    return {{"VirtualCurrency", request.VirtualCurrency}, {"Amount", request.Amount}};
}

Json ToJson(const ExecuteCloudScriptRequest& request)
{
    // FunctionParameter holds JSON as text. It is parsed here, so that the script receives a value
    // such as {"level": 3} and not a string that it would have to parse itself.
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

void Client::LoginWithAndroidDeviceID(const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> onResult, OnError onError)
{
    // A title id in the request takes precedence over the one in the settings.
    const Json body{{"TitleId", request.TitleId.isEmpty() ? _settings.TitleId : request.TitleId},
        {"AndroidDeviceId", request.AndroidDeviceId}, {"AndroidDevice", request.AndroidDevice}, {"CreateAccount", request.CreateAccount},
        {"InfoRequestParameters", ToJson(request.InfoRequestParameters)}};
    LogIn(body, PassDecoded(onResult), onError);
}

void Client::UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> onResult, OnError onError)
{
    // Every part repeats the permission, because each is a complete request of its own.
    const Json emptyPart{{"Permission", request.Permission == UserDataPermission::Public ? "Public" : "Private"}};
    QList<Json> parts{emptyPart};
    int keysInLastPart = 0;
    // Returns the part that has room for one more key, and counts that key. The reference points
    // into `parts`, so use it at once: the next call may append and move the elements.
    const auto partForNextKey = [&]() -> Json& {
        // A new part is started only when another key arrives, so exactly 10 keys make one part
        // with no empty one after it. With 12 keys to set and 3 to remove, the first part sets 10,
        // and the second sets 2 and removes 3.
        if (keysInLastPart == mostKeysInUpdate) {
            parts.append(emptyPart);
            keysInLastPart = 0;
        }
        ++keysInLastPart;
        return parts.last();
    };
    for (const auto& [key, value] : Json(request.Data).Members())
        partForNextKey().GetOrAdd("Data").Set(key, value);
    for (const auto& key : request.KeysToRemove)
        partForNextKey().GetOrAdd("KeysToRemove").Append(key);
    WriteInParts("/Client/UpdateUserData", parts, PassDecoded(onResult), onError);
}

void Client::UpdatePlayerStatistics(
    const UpdatePlayerStatisticsRequest& request, Callback<UpdatePlayerStatisticsResult> onResult, OnError onError)
{
    // The empty list is there from the start, so that the size check below also works for a part
    // without statistics. An update with no statistics still produces one part.
    const Json emptyPart{{"Statistics", Json::Array()}};
    QList<Json> parts{emptyPart};
    for (const auto& [name, value] : request.Statistics) {
        // The list's own size serves as the counter. For example, 60 statistics are split into
        // parts of 25, 25 and 10.
        const auto isLastPartFull = parts.last()["Statistics"].Items().size() == mostStatisticsInUpdate;
        if (isLastPartFull)
            parts.append(emptyPart);
        parts.last().GetOrAdd("Statistics").Append({{"StatisticName", name}, {"Value", value}});
    }
    WriteInParts("/Client/UpdatePlayerStatistics", parts, PassDecoded(onResult), onError);
}

void Client::ExecuteCloudScript(const ExecuteCloudScriptRequest& request, Callback<ExecuteCloudScriptResult> onResult, OnError onError)
{
    Write({"/Client/ExecuteCloudScript", ToJson(request), PassDecoded(onResult), onError});
}

void Client::ExecuteCloudScriptAsServer(const QString& secretKey, const QString& playFabId, const ExecuteCloudScriptRequest& request,
    Callback<ExecuteCloudScriptResult> onResult, OnError onError)
{
    // The secret key stands for the title and not for a player, so the body has to name the player
    // whom the script is run for.
    const Call call{.Path = "/Server/ExecuteCloudScript",
        .Body = ToJson(request).Set("PlayFabId", playFabId),
        .Succeed = PassDecoded(onResult),
        .Fail = onError,
        .SecretKey = secretKey,
        .MayLogInAgain = false};
    const QUrl address(_settings.Address);
    // The name "localhost" needs its own comparison, because QHostAddress parses only numeric
    // addresses and doesn't look up names.
    const auto staysOnThisMachine = address.host() == "localhost" || QHostAddress(address.host()).isLoopback();
    // Plain HTTP would expose the secret key on the network, so it is accepted only if the request
    // stays on this machine. Otherwise the call goes to Refuse and not to Send.
    if (address.scheme() == "https" || staysOnThisMachine)
        Send(call);
    else
        Refuse(call, ErrorCode::NotAuthorized, "The secret key is sent only by HTTPS");
}

void Client::GetTime(const GetTimeRequest&, Callback<GetTimeResult> onResult, OnError onError)
{
    // There are no parameters, but the body is still a JSON object.
    Read({"/Client/GetTime", Json::Object(), PassDecoded(onResult), onError});
}

void Client::GetTitleData(const GetTitleDataRequest& request, Callback<GetTitleDataResult> onResult, OnError onError)
{
    // Without keys the member is left out, and PlayFab returns all of the title's data.
    Read({"/Client/GetTitleData", WithoutEmptyMembers({{"Keys", request.Keys}}), PassDecoded(onResult), onError});
}

void Client::GetUserData(const GetUserDataRequest& request, Callback<GetUserDataResult> onResult, OnError onError)
{
    // Without an id, PlayFab returns the data of the player who is logged in.
    Read({"/Client/GetUserData", WithoutEmptyMembers({{"PlayFabId", request.PlayFabId}, {"Keys", request.Keys}}), PassDecoded(onResult),
        onError});
}

void Client::GetPlayerStatistics(const GetPlayerStatisticsRequest& request, Callback<GetPlayerStatisticsResult> onResult, OnError onError)
{
    Read(
        {"/Client/GetPlayerStatistics", WithoutEmptyMembers({{"StatisticNames", request.StatisticNames}}), PassDecoded(onResult), onError});
}

void Client::GetLeaderboard(const GetLeaderboardRequest& request, Callback<GetLeaderboardResult> onResult, OnError onError)
{
    // Positions begin at 0, so a StartPosition of 20 without a count asks for places 21 to 30.
    // This body isn't stripped, so StatisticName is sent even if it is empty.
    const Json body = {{"StatisticName", request.StatisticName}, {"StartPosition", request.StartPosition},
        {"MaxResultsCount", request.MaxResultsCount.value_or(10)}, {"ProfileConstraints", NameAndAvatar()}};
    Read({"/Client/GetLeaderboard", body, PassDecoded(onResult), onError});
}

void Client::GetLeaderboardAroundPlayer(
    const GetLeaderboardAroundPlayerRequest& request, Callback<GetLeaderboardAroundPlayerResult> onResult, OnError onError)
{
    // If PlayFabId is empty it is removed, and PlayFab centres the list on the player who is
    // logged in. The count falls back to 10 only if it is unset.
    const Json body = WithoutEmptyMembers({{"StatisticName", request.StatisticName}, {"PlayFabId", request.PlayFabId},
        {"MaxResultsCount", request.MaxResultsCount.value_or(10)}, {"ProfileConstraints", NameAndAvatar()}});
    Read({"/Client/GetLeaderboardAroundPlayer", body, PassDecoded(onResult), onError});
}

void Client::GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> onResult, OnError onError)
{
    // An empty id means the player's own profile. The constraints are a filled object, so they
    // aren't stripped.
    const Json body = WithoutEmptyMembers({{"PlayFabId", request.PlayFabId}, {"ProfileConstraints", NameAndAvatar()}});
    Read({"/Client/GetPlayerProfile", body, PassDecoded(onResult), onError});
}

void Client::GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> onResult, OnError onError)
{
    Read({"/Client/GetAccountInfo", WithoutEmptyMembers({{"PlayFabId", request.PlayFabId}}), PassDecoded(onResult), onError});
}

void Client::UpdateUserTitleDisplayName(
    const UpdateUserTitleDisplayNameRequest& request, Callback<UpdateUserTitleDisplayNameResult> onResult, OnError onError)
{
    // The name is required, so it isn't stripped: an empty one reaches the server and is judged
    // there.
    Write({"/Client/UpdateUserTitleDisplayName", {{"DisplayName", request.DisplayName}}, PassDecoded(onResult), onError});
}

void Client::UpdateAvatarUrl(const UpdateAvatarUrlRequest& request, Callback<EmptyResponse> onResult, OnError onError)
{
    // An empty URL is likewise sent as an empty string and not left out.
    Write({"/Client/UpdateAvatarUrl", {{"ImageUrl", request.ImageUrl}}, PassDecoded(onResult), onError});
}

void Client::AddOrUpdateContactEmail(
    const AddOrUpdateContactEmailRequest& request, Callback<AddOrUpdateContactEmailResult> onResult, OnError onError)
{
    Write({"/Client/AddOrUpdateContactEmail", {{"EmailAddress", request.EmailAddress}}, PassDecoded(onResult), onError});
}

void Client::AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> onResult, OnError onError)
{
    Write({"/Client/AddFriend", {{"FriendPlayFabId", request.FriendPlayFabId}}, PassDecoded(onResult), onError});
}

void Client::RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> onResult, OnError onError)
{
    Write({"/Client/RemoveFriend", {{"FriendPlayFabId", request.FriendPlayFabId}}, PassDecoded(onResult), onError});
}

void Client::GetFriendsList(const GetFriendsListRequest&, Callback<GetFriendsListResult> onResult, OnError onError)
{
    // The constraints make each friend's profile carry a name and avatar, which saves a profile
    // request per friend.
    Read({"/Client/GetFriendsList", {{"ProfileConstraints", NameAndAvatar()}}, PassDecoded(onResult), onError});
}

void Client::GetUserInventory(const GetUserInventoryRequest&, Callback<GetUserInventoryResult> onResult, OnError onError)
{
    Read({"/Client/GetUserInventory", Json::Object(), PassDecoded(onResult), onError});
}

void Client::GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> onResult, OnError onError)
{
    // Without a version, PlayFab uses the title's default catalog.
    Read({"/Client/GetCatalogItems", WithoutEmptyMembers({{"CatalogVersion", request.CatalogVersion}}), PassDecoded(onResult), onError});
}

void Client::GetStoreItems(const GetStoreItemsRequest& request, Callback<GetStoreItemsResult> onResult, OnError onError)
{
    // An empty store id is removed in the same way as an empty catalog version.
    const Json body = WithoutEmptyMembers({{"StoreId", request.StoreId}, {"CatalogVersion", request.CatalogVersion}});
    Read({"/Client/GetStoreItems", body, PassDecoded(onResult), onError});
}

void Client::ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> onResult, OnError onError)
{
    // Names one stack in the player's inventory by its instance id, not by the item's id in the
    // catalog. ConsumeCount is the number of uses to take from it.
    const Json body = {{"ItemInstanceId", request.ItemInstanceId}, {"ConsumeCount", request.ConsumeCount}};
    Write({"/Client/ConsumeItem", body, PassDecoded(onResult), onError});
}

void Client::AddUserVirtualCurrency(
    const AddUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> onResult, OnError onError)
{
    Write({"/Client/AddUserVirtualCurrency", ToJson(request), PassDecoded(onResult), onError});
}

void Client::SubtractUserVirtualCurrency(
    const SubtractUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> onResult, OnError onError)
{
    Write({"/Client/SubtractUserVirtualCurrency", ToJson(request), PassDecoded(onResult), onError});
}

void Client::CreateGroup(const QString& groupName, const EntityKey& entity, Callback<CreateGroupResponse> onResult, OnError onError)
{
    Write({"/Group/CreateGroup", {{"GroupName", groupName}, {"Entity", ToJson(entity)}}, PassDecoded(onResult), onError});
}

void Client::GetGroup(const EntityKey& group, Callback<GetGroupResponse> onResult, OnError onError)
{
    Read({"/Group/GetGroup", {{"Group", ToJson(group)}}, PassDecoded(onResult), onError});
}

void Client::ListMembership(const EntityKey& entity, Callback<ListMembershipResponse> onResult, OnError onError)
{
    Read({"/Group/ListMembership", {{"Entity", ToJson(entity)}}, PassDecoded(onResult), onError});
}

void Client::ListMembershipOpportunities(const EntityKey& entity, Callback<ListMembershipOpportunitiesResponse> onResult, OnError onError)
{
    // Opportunities are the entity's open invitations and applications. Groups that it already
    // belongs to come from ListMembership.
    Read({"/Group/ListMembershipOpportunities", {{"Entity", ToJson(entity)}}, PassDecoded(onResult), onError});
}

void Client::InviteToGroup(const EntityKey& group, const EntityKey& entity, Callback<InviteToGroupResponse> onResult, OnError onError)
{
    // Here the entity is the one being invited, and the same pair of keys later identifies the
    // invitation when it is accepted or removed.
    Write({"/Group/InviteToGroup", ToJson(group, entity), PassDecoded(onResult), onError});
}

void Client::AcceptGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> onResult, OnError onError)
{
    Write({"/Group/AcceptGroupInvitation", ToJson(group, entity), PassDecoded(onResult), onError});
}

void Client::RemoveGroupInvitation(const EntityKey& group, const EntityKey& entity, Callback<EmptyResponse> onResult, OnError onError)
{
    Write({"/Group/RemoveGroupInvitation", ToJson(group, entity), PassDecoded(onResult), onError});
}

void Client::ListGroupMembers(const EntityKey& group, Callback<ListGroupMembersResponse> onResult, OnError onError)
{
    Read({"/Group/ListGroupMembers", {{"Group", ToJson(group)}}, PassDecoded(onResult), onError});
}

void Client::IsMember(const EntityKey& group, const EntityKey& entity, Callback<IsMemberResponse> onResult, OnError onError)
{
    // Sends the same pair of keys as the invitation calls, but changes nothing, so it goes through
    // Read.
    Read({"/Group/IsMember", ToJson(group, entity), PassDecoded(onResult), onError});
}

void Client::RemoveMembers(const EntityKey& group, const QList<EntityKey>& members, Callback<EmptyResponse> onResult, OnError onError)
{
    // All members go into a single request. Unlike user data and statistics, this list isn't split
    // into parts.
    Write({"/Group/RemoveMembers", {{"Group", ToJson(group)}, {"Members", ToJson(members)}}, PassDecoded(onResult), onError});
}

} // namespace PlayFab
