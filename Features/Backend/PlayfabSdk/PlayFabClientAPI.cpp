#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/Nakama/NakamaService.h"
#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"

using namespace PlayFab;

namespace {

using BackendService::StartedOnNakama;

NakamaAsPlayFab ViaNakama()
{
    return NakamaAsPlayFab(NakamaService::instance());
}

Callback<Nakama::ApiLeaderboardRecordList> AsLeaderboard(Callback<GetLeaderboardResult> result)
{
    return NakamaAsPlayFab::Translating<Nakama::ApiLeaderboardRecordList>(
        result, NakamaService::TranslateIApiLeaderboardRecordListInToGetLeaderboardResult);
}

} // namespace

PlayFabClientAPI::PlayFabClientAPI(QQuickItem* parent) :
    SceneObject(parent), _client({Configuration::Text("PlayFab/Address"), Configuration::Text("PlayFab/TitleId")})
{
}

void PlayFabClientAPI::LoginWithAndroidDeviceID(
    const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> result, OnError error, bool testFail)
{
    if (!testFail)
        Client().LoginWithAndroidDeviceID(request, result, error);
    else if (error)
        Network::After(0, &instance(), [error] { error({"A failed authentication is being tested."}); });
}

// To one back end

void PlayFabClientAPI::GetTime(const GetTimeRequest& request, Callback<GetTimeResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetTime(request, result, error) : Client().GetTime(request, result, error);
}

void PlayFabClientAPI::GetTitleData(const GetTitleDataRequest& request, Callback<GetTitleDataResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetTitleData(request, result, error) : Client().GetTitleData(request, result, error);
}

void PlayFabClientAPI::GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetAccountInfo(request, result, error) : Client().GetAccountInfo(request, result, error);
}

void PlayFabClientAPI::GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetPlayerProfile(request, result, error) : Client().GetPlayerProfile(request, result, error);
}

void PlayFabClientAPI::GetFriendsList(const GetFriendsListRequest& request, Callback<GetFriendsListResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetFriendsList(request, result, error) : Client().GetFriendsList(request, result, error);
}

void PlayFabClientAPI::AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().AddFriend(request, result, error) : Client().AddFriend(request, result, error);
}

void PlayFabClientAPI::RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().RemoveFriend(request, result, error) : Client().RemoveFriend(request, result, error);
}

void PlayFabClientAPI::GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().GetCatalogItems(request, result, error) : Client().GetCatalogItems(request, result, error);
}

void PlayFabClientAPI::ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> result, OnError error)
{
    StartedOnNakama() ? ViaNakama().ConsumeItem(request, result, error) : Client().ConsumeItem(request, result, error);
}

void PlayFabClientAPI::GetUserData(const GetUserDataRequest& request, Callback<GetUserDataResult> result, OnError error)
{
    if (!StartedOnNakama())
        return Client().GetUserData(request, result, error);
    const auto read = NakamaAsPlayFab::Translating<NakamaService::Records>(result, std::identity());
    NakamaService::instance().GetUserData(read, NakamaAsPlayFab::Failing(error), request.PlayFabId);
}

void PlayFabClientAPI::GetPlayerStatistics(
    const GetPlayerStatisticsRequest& request, Callback<GetPlayerStatisticsResult> result, OnError error)
{
    if (!StartedOnNakama())
        return Client().GetPlayerStatistics(request, result, error);
    NakamaService::instance().GetStatistics(result, NakamaAsPlayFab::Failing(error));
}

void PlayFabClientAPI::UpdatePlayerStatistics(
    const UpdatePlayerStatisticsRequest& request, Callback<UpdatePlayerStatisticsResult> result, OnError error)
{
    if (!StartedOnNakama())
        return Client().UpdatePlayerStatistics(request, result, error);
    NakamaService::instance().SetStatistics(request.Statistics, NakamaAsPlayFab::Succeeding(result), NakamaAsPlayFab::Failing(error));
}

void PlayFabClientAPI::GetLeaderboard(const GetLeaderboardRequest& request, Callback<GetLeaderboardResult> result, OnError error)
{
    if (!StartedOnNakama())
        return Client().GetLeaderboard(request, result, error);
    NakamaService::instance().GetLeaderboard(
        request.StatisticName, request.MaxResultsCount.value_or(10), AsLeaderboard(result), NakamaAsPlayFab::Failing(error));
}

void PlayFabClientAPI::GetLeaderboardAroundPlayer(
    const GetLeaderboardAroundPlayerRequest& request, Callback<GetLeaderboardAroundPlayerResult> result, OnError error)
{
    if (!StartedOnNakama())
        return Client().GetLeaderboardAroundPlayer(request, result, error);
    NakamaService::instance().GetLeaderboardAroundUser(
        request.StatisticName, {}, request.MaxResultsCount.value_or(50), AsLeaderboard(result), NakamaAsPlayFab::Failing(error));
}

// To both

void PlayFabClientAPI::UpdateUserData(
    const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> result, OnError error, bool onlyCurrentBackend)
{
    if (onlyCurrentBackend ? !StartedOnNakama() : IsClientLoggedIn())
        Client().UpdateUserData(request, result, error);
    if (!onlyCurrentBackend || StartedOnNakama())
        NakamaService::instance().SetUserData(
            request.Data, NakamaAsPlayFab::Succeeding(result), NakamaAsPlayFab::Failing(error), request.KeysToRemove);
}

// Always to PlayFab

void PlayFabClientAPI::AddOrUpdateContactEmail(
    const AddOrUpdateContactEmailRequest& request, Callback<AddOrUpdateContactEmailResult> result, OnError error)
{
    Client().AddOrUpdateContactEmail(request, result, error);
}

void PlayFabClientAPI::GetUserInventory(const GetUserInventoryRequest& request, Callback<GetUserInventoryResult> result, OnError error)
{
    Client().GetUserInventory(request, result, error);
}

void PlayFabClientAPI::GetStoreItems(const GetStoreItemsRequest& request, Callback<GetStoreItemsResult> result, OnError error)
{
    Client().GetStoreItems(request, result, error);
}

void PlayFabClientAPI::AddUserVirtualCurrency(
    const AddUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error)
{
    Client().AddUserVirtualCurrency(request, result, error);
}

void PlayFabClientAPI::SubtractUserVirtualCurrency(
    const SubtractUserVirtualCurrencyRequest& request, Callback<ModifyUserVirtualCurrencyResult> result, OnError error)
{
    Client().SubtractUserVirtualCurrency(request, result, error);
}

void PlayFabClientAPI::ExecuteCloudScript(
    const ExecuteCloudScriptRequest& request, Callback<ExecuteCloudScriptResult> result, OnError error)
{
    Client().ExecuteCloudScript(request, result, error);
}
