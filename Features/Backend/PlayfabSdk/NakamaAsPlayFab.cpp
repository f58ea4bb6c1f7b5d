#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"

#include "Engine/Answer.h"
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

Routine ReadStatistics(Nakama_V2Service& nakama, Callback<GetPlayerStatisticsResult> result, Callback<QString> error)
{
    // Both at once: one after the other would take too long on a slow line.
    const auto askForRecords
        = Ask<Nakama_V2Service::Records, QString>([&](auto succeed, auto fail) { nakama.GetStatisticsUserData(succeed, fail); });
    const auto askForSums = Ask<Nakama_V2Service::Statistics, QString>(
        [&](auto succeed, auto fail) { nakama.GetLeaderboard(Translation::Sums, succeed, fail); });
    const auto records = co_await askForRecords;
    const auto sums = co_await askForSums;
    if (!records || !sums)
        co_return error(records ? sums.Error : records.Error);
    auto numbers = Nakama_V2Service::NumbersOf(*records);
    for (const auto& [name, sum] : *sums)
        if (sum != 0 || numbers.contains(name))
            numbers[name] = sum;
    GetPlayerStatisticsResult answer;
    for (const auto& [name, number] : numbers.asKeyValueRange())
        answer.Statistics.append({name, number});
    CallIfSet(result, answer);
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
    ReadStatistics(_nakama, result, Failing(error)).Detach();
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
