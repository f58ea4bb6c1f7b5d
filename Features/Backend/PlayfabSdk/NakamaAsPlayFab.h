#pragma once

#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Platform/CallIfSet.h"

/// Lets Nakama answer PlayFab's requests with PlayFab's records. Its errors have only `ErrorMessage`.
///
///     NakamaAsPlayFab().GetFriendsList(request, result, error);
class NakamaAsPlayFab {
public:
    using OnError = Callback<PlayFabError>;

    void GetTime(const PlayFab::GetTimeRequest&, Callback<PlayFab::GetTimeResult> result, OnError error);
    /// All keys.
    void GetTitleData(const PlayFab::GetTitleDataRequest&, Callback<PlayFab::GetTitleDataResult> result, OnError error);

    void GetAccountInfo(const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> result, OnError error);
    void GetPlayerProfile(const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> result, OnError error);

    // The player's own.

    void GetUserData(const PlayFab::GetUserDataRequest&, Callback<PlayFab::GetUserDataResult> result, OnError error);
    void UpdateUserData(const PlayFab::UpdateUserDataRequest& request, Callback<PlayFab::UpdateUserDataResult> result, OnError error);
    /// The ratings as their boards have them.
    void GetPlayerStatistics(
        const PlayFab::GetPlayerStatisticsRequest&, Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error);

    /// Mutual friends only.
    void GetFriendsList(const PlayFab::GetFriendsListRequest&, Callback<PlayFab::GetFriendsListResult> result, OnError error);
    void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> result, OnError error);
    void RemoveFriend(const PlayFab::RemoveFriendRequest& request, Callback<PlayFab::RemoveFriendResult> result, OnError error);

    void GetCatalogItems(const PlayFab::GetCatalogItemsRequest&, Callback<PlayFab::GetCatalogItemsResult> result, OnError error);
    /// Always one use.
    void ConsumeItem(const PlayFab::ConsumeItemRequest& request, Callback<PlayFab::ConsumeItemResult> result, OnError error);

    // PlayFab's callbacks as the client of Nakama takes them.

    static Callback<QString> Failing(OnError error);

    /// Answers with an empty record.
    template <class Result>
    static std::function<void()> Succeeding(Callback<Result> result)
    {
        return [result] { CallIfSet(result, Result{}); };
    }

    template <class From, class Result, class Translate>
    static Callback<From> Translating(Callback<Result> result, Translate translate)
    {
        return [=](const From& answer) { CallIfSet(result, Result{translate(answer)}); };
    }

private:
    Nakama_V2Service& _nakama = Nakama_V2Service::instance();
};
