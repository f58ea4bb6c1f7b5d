#pragma once

#include "Engine/SceneObject.h"
#include "Platform/PlayFabClient.h"

/// The calls of PlayFab, some of which go to `NakamaService` instead or as well. Answers come later, never inside the
/// call; callbacks may be empty. Without its login PlayFab answers with the error `NotLoggedIn`.
class PlayFabClientAPI : public SceneObject, public Singleton<PlayFabClientAPI> {
    Q_OBJECT
    QML_ELEMENT

public:
    using OnError = Callback<PlayFabError>;

    explicit PlayFabClientAPI(QQuickItem* parent = nullptr);

    /// PlayFab itself, for what is never routed: groups and the administrators' calls.
    static PlayFab::Client& Client() { return instance()._client; }
    static bool IsClientLoggedIn() { return Client().IsClientLoggedIn(); }

    /// With `testFail` nothing is sent and the login fails.
    static void LoginWithAndroidDeviceID(const PlayFab::LoginWithAndroidDeviceIDRequest& request, Callback<PlayFab::LoginResult> result,
        OnError error, bool testFail = false);

    // To the back end that the application has started with, `GameController::CurrentBackend`.

    static void GetTime(const PlayFab::GetTimeRequest& request, Callback<PlayFab::GetTimeResult> result, OnError error);
    static void GetTitleData(const PlayFab::GetTitleDataRequest& request, Callback<PlayFab::GetTitleDataResult> result, OnError error);
    static void GetAccountInfo(
        const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> result, OnError error);
    static void GetPlayerProfile(
        const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> result, OnError error);
    static void GetFriendsList(
        const PlayFab::GetFriendsListRequest& request, Callback<PlayFab::GetFriendsListResult> result, OnError error);
    static void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> result, OnError error);
    static void RemoveFriend(const PlayFab::RemoveFriendRequest& request, Callback<PlayFab::RemoveFriendResult> result, OnError error);
    static void GetCatalogItems(
        const PlayFab::GetCatalogItemsRequest& request, Callback<PlayFab::GetCatalogItemsResult> result, OnError error);
    static void ConsumeItem(const PlayFab::ConsumeItemRequest& request, Callback<PlayFab::ConsumeItemResult> result, OnError error);
    static void GetUserData(const PlayFab::GetUserDataRequest& request, Callback<PlayFab::GetUserDataResult> result, OnError error);
    static void GetPlayerStatistics(
        const PlayFab::GetPlayerStatisticsRequest& request, Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error);
    static void UpdatePlayerStatistics(
        const PlayFab::UpdatePlayerStatisticsRequest& request, Callback<PlayFab::UpdatePlayerStatisticsResult> result, OnError error);
    static void GetLeaderboard(
        const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> result, OnError error);
    static void GetLeaderboardAroundPlayer(const PlayFab::GetLeaderboardAroundPlayerRequest& request,
        Callback<PlayFab::GetLeaderboardAroundPlayerResult> result, OnError error);

    // To PlayFab if it is logged in, and to Nakama.

    /// Answers once for each back end. With `onlyCurrentBackend` it goes only to the one of the start.
    static void UpdateUserData(const PlayFab::UpdateUserDataRequest& request, Callback<PlayFab::UpdateUserDataResult> result, OnError error,
        bool onlyCurrentBackend = false);
    // Always to PlayFab.

    static void AddOrUpdateContactEmail(
        const PlayFab::AddOrUpdateContactEmailRequest& request, Callback<PlayFab::AddOrUpdateContactEmailResult> result, OnError error);
    static void GetUserInventory(
        const PlayFab::GetUserInventoryRequest& request, Callback<PlayFab::GetUserInventoryResult> result, OnError error);
    static void GetStoreItems(const PlayFab::GetStoreItemsRequest& request, Callback<PlayFab::GetStoreItemsResult> result, OnError error);
    static void AddUserVirtualCurrency(
        const PlayFab::AddUserVirtualCurrencyRequest& request, Callback<PlayFab::ModifyUserVirtualCurrencyResult> result, OnError error);
    static void SubtractUserVirtualCurrency(const PlayFab::SubtractUserVirtualCurrencyRequest& request,
        Callback<PlayFab::ModifyUserVirtualCurrencyResult> result, OnError error);
    static void ExecuteCloudScript(
        const PlayFab::ExecuteCloudScriptRequest& request, Callback<PlayFab::ExecuteCloudScriptResult> result, OnError error);

private:
    PlayFab::Client _client;
};
