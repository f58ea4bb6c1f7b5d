#pragma once

#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Platform/CallIfSet.h"

/// Lets Nakama answer PlayFab's requests with PlayFab's records. Its errors have only `ErrorMessage`.
///
///     NakamaAsPlayFab().GetFriendsList(request, result, error);
class NakamaAsPlayFab {
public:
    using OnError = Callback<PlayFabError>;

    void GetTime(const PlayFab::GetTimeRequest&, Callback<PlayFab::GetTimeResult> onResult, OnError onError);
    /// All keys.
    void GetTitleData(const PlayFab::GetTitleDataRequest&, Callback<PlayFab::GetTitleDataResult> onResult, OnError onError);

    void GetAccountInfo(const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> onResult, OnError onError);
    void GetPlayerProfile(
        const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> onResult, OnError onError);

    // The player's own.

    void GetUserData(const PlayFab::GetUserDataRequest&, Callback<PlayFab::GetUserDataResult> onResult, OnError onError);
    void UpdateUserData(const PlayFab::UpdateUserDataRequest& request, Callback<PlayFab::UpdateUserDataResult> onResult, OnError onError);
    /// The ratings as their boards have them.
    void GetPlayerStatistics(
        const PlayFab::GetPlayerStatisticsRequest&, Callback<PlayFab::GetPlayerStatisticsResult> onResult, OnError onError);

    /// Mutual friends only.
    void GetFriendsList(const PlayFab::GetFriendsListRequest&, Callback<PlayFab::GetFriendsListResult> onResult, OnError onError);
    void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> onResult, OnError onError);
    void RemoveFriend(const PlayFab::RemoveFriendRequest& request, Callback<PlayFab::RemoveFriendResult> onResult, OnError onError);

    void GetCatalogItems(const PlayFab::GetCatalogItemsRequest&, Callback<PlayFab::GetCatalogItemsResult> onResult, OnError onError);
    /// Always one use.
    void ConsumeItem(const PlayFab::ConsumeItemRequest& request, Callback<PlayFab::ConsumeItemResult> onResult, OnError onError);

    // PlayFab's callbacks as the client of Nakama takes them.

    static Callback<QString> PassError(OnError onError);

    /// Answers with an empty record.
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
