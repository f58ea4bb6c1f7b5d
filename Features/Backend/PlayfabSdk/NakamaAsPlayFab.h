#pragma once

#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Platform/CallIfSet.h"

/// Adapts Nakama to PlayFab's interface: takes PlayFab's requests and returns its results. Errors have only an `ErrorMessage`.
///
///     NakamaAsPlayFab().GetFriendsList(request, result, error);
class NakamaAsPlayFab {
public:
    using OnError = Callback<PlayFabError>;

    void GetTime(const PlayFab::GetTimeRequest&, Callback<PlayFab::GetTimeResult> onResult, OnError onError);
    /// Ignores the requested keys, and returns all title data.
    void GetTitleData(const PlayFab::GetTitleDataRequest&, Callback<PlayFab::GetTitleDataResult> onResult, OnError onError);

    void GetAccountInfo(const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> onResult, OnError onError);
    void GetPlayerProfile(
        const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> onResult, OnError onError);

    /// Returns the local player's data, regardless of the requested player.
    void GetUserData(const PlayFab::GetUserDataRequest&, Callback<PlayFab::GetUserDataResult> onResult, OnError onError);
    void UpdateUserData(const PlayFab::UpdateUserDataRequest& request, Callback<PlayFab::UpdateUserDataResult> onResult, OnError onError);
    /// Reads the ratings (`Translation::SummedStatistics`) from Nakama's leaderboards, and the other statistics from its storage.
    void GetPlayerStatistics(
        const PlayFab::GetPlayerStatisticsRequest&, Callback<PlayFab::GetPlayerStatisticsResult> onResult, OnError onError);

    /// Returns only accepted friends, without pending friend requests.
    void GetFriendsList(const PlayFab::GetFriendsListRequest&, Callback<PlayFab::GetFriendsListResult> onResult, OnError onError);
    void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> onResult, OnError onError);
    void RemoveFriend(const PlayFab::RemoveFriendRequest& request, Callback<PlayFab::RemoveFriendResult> onResult, OnError onError);

    void GetCatalogItems(const PlayFab::GetCatalogItemsRequest&, Callback<PlayFab::GetCatalogItemsResult> onResult, OnError onError);
    /// Consumes a single use of the item, regardless of the requested count.
    void ConsumeItem(const PlayFab::ConsumeItemRequest& request, Callback<PlayFab::ConsumeItemResult> onResult, OnError onError);

    // The functions below convert PlayFab's callbacks to those of `Nakama_V2Service`.

    static Callback<QString> PassError(OnError onError);

    template <class Result>
    static std::function<void()> PassEmptyResult(Callback<Result> onResult)
    {
        return [onResult] { CallIfSet(onResult, Result{}); };
    }

    template <class From, class Result, class Convert>
    static Callback<From> PassConverted(Callback<Result> onResult, Convert convert)
    {
        return [=](const From& answer) { CallIfSet(onResult, Result{convert(answer)}); };
    }

private:
    Nakama_V2Service& _nakama = Nakama_V2Service::instance();
};
