#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"

#include "Features/Backend/BackendFeature/Translation.h"

using namespace PlayFab;

namespace {

PlayerProfileModel ProfileOf(const Nakama::ApiUser& user)
{
    return {user.Id, user.DisplayName, user.AvatarUrl};
}

UserAccountInfo AccountOf(const Nakama::ApiUser& user)
{
    return {user.Id, {user.DisplayName, user.AvatarUrl}};
}

QList<FriendInfo> MutualFriendsOf(const Nakama::ApiFriendList& list)
{
    QList<FriendInfo> friends;
    for (const auto& [user, state] : list.Friends)
        if (state == Nakama::FriendState::Mutual)
            friends.append({user.Id, user.DisplayName, ProfileOf(user)});
    return friends;
}

} // namespace

Callback<QString> NakamaAsPlayFab::Failing(OnError error)
{
    return Translating<QString>(error, std::identity());
}

void NakamaAsPlayFab::GetTime(const GetTimeRequest&, Callback<GetTimeResult> result, OnError error)
{
    _nakama.GetTime(result, Failing(error));
}

void NakamaAsPlayFab::GetTitleData(const GetTitleDataRequest&, Callback<GetTitleDataResult> result, OnError error)
{
    _nakama.GetTitleData(Translating<Nakama_V2Service::Texts>(result, std::identity()), Failing(error));
}

void NakamaAsPlayFab::GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> result, OnError error)
{
    _nakama.GetUserProfile(request.PlayFabId, Translating<Nakama::ApiUser>(result, AccountOf), Failing(error));
}

void NakamaAsPlayFab::GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> result, OnError error)
{
    _nakama.GetUserProfile(request.PlayFabId, Translating<Nakama::ApiUser>(result, ProfileOf), Failing(error));
}

void NakamaAsPlayFab::GetUserData(const GetUserDataRequest&, Callback<GetUserDataResult> result, OnError error)
{
    _nakama.GetUserData(Translating<Nakama_V2Service::Records>(result, std::identity()), Failing(error), {}, "UserData");
}

void NakamaAsPlayFab::UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> result, OnError error)
{
    _nakama.SetUserData(request.Data, "UserData", Succeeding(result), Failing(error), request.KeysToRemove);
}

void NakamaAsPlayFab::GetPlayerStatistics(const GetPlayerStatisticsRequest&, Callback<GetPlayerStatisticsResult> result, OnError error)
{
    const auto addSums = [=, &nakama = _nakama](const Nakama_V2Service::Records& records) {
        const auto add = [result, numbers = Nakama_V2Service::NumbersOf(records)](const Nakama_V2Service::Statistics& sums) mutable {
            for (const auto& [name, sum] : sums)
                if (sum != 0 || numbers.contains(name))
                    numbers[name] = sum;
            GetPlayerStatisticsResult answer;
            for (const auto& [name, number] : numbers.asKeyValueRange())
                answer.Statistics.append({name, number});
            Tell(result, answer);
        };
        nakama.GetLeaderboard(Translation::Sums, add, Failing(error));
    };
    _nakama.GetStatisticsUserData(addSums, Failing(error));
}

void NakamaAsPlayFab::GetFriendsList(const GetFriendsListRequest&, Callback<GetFriendsListResult> result, OnError error)
{
    _nakama.GetFriendList(Translating<Nakama::ApiFriendList>(result, MutualFriendsOf), Failing(error));
}

void NakamaAsPlayFab::AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> result, OnError error)
{
    _nakama.AddFriend(request.FriendPlayFabId, Succeeding(result), Failing(error));
}

void NakamaAsPlayFab::RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> result, OnError error)
{
    _nakama.RemoveFriend(request.FriendPlayFabId, Succeeding(result), Failing(error));
}

void NakamaAsPlayFab::GetCatalogItems(const GetCatalogItemsRequest&, Callback<GetCatalogItemsResult> result, OnError error)
{
    _nakama.GetCatalogData(Translating<QList<CatalogItem>>(result, std::identity()), Failing(error));
}

void NakamaAsPlayFab::ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> result, OnError error)
{
    _nakama.ConsumeItem(request.ItemId, 1, Succeeding(result), Failing(error));
}
