/*
 * Serves PlayFab-style requests from Nakama. The methods take what they need from the request and
 * forward it to `Nakama_V2Service`. Where the types differ, they wrap the callbacks, so that
 * Nakama's answer becomes PlayFab's result and an error text becomes a `PlayFabError`. Statistics
 * take another path: a coroutine merges the answers of two requests. The wrapped callbacks hold
 * copies and don't refer to the adapter, so it can be a temporary that is gone when the answer
 * arrives.
 */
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
    // Nakama's list also contains open invitations and blocked users, which PlayFab's callers
    // would take for friends.
    for (const auto& [user, state] : list.Friends)
        if (state == Nakama::FriendState::Mutual)
            friends.append({user.Id, user.DisplayName, ProfileOf(user)});
    return friends;
}

// The callbacks are passed by value, so that the coroutine keeps its own copies while it waits.
// `nakama` is only a reference and must outlive both requests. `onError` is called without a
// check, so it must not be empty.
Routine ReadStatistics(Nakama_V2Service& nakama, Callback<GetPlayerStatisticsResult> onResult, Callback<QString> onError)
{
    // Send both requests at once. Sending one after the other would take too long on a slow connection.
    const auto askForRecords
        = Ask<Nakama_V2Service::Records, QString>([&](auto succeed, auto fail) { nakama.GetStatisticsUserData(succeed, fail); });
    const auto askForBoards = Ask<Nakama_V2Service::Statistics, QString>(
        [&](auto succeed, auto fail) { nakama.GetLeaderboard(Translation::SummedStatistics, succeed, fail); });
    // Both requests are already under way, so the order of these two waits doesn't matter.
    const auto records = co_await askForRecords;
    const auto boards = co_await askForBoards;
    // A partial answer couldn't be told from a complete one, so one failure fails the whole call.
    // If both requests fail, only the error of the records is reported.
    if (!records || !boards)
        co_return onError(records ? boards.Error : records.Error);
    auto numbers = Nakama_V2Service::NumbersOf(*records);
    for (const auto& [name, score] : *boards) {
        // A score of 0 without a stored number is left out, so that the player doesn't seem to
        // have a result there. With a stored 1200 and a score of 0, the answer is 0, because the
        // leaderboard wins.
        const auto hasEverScored = score != 0 || numbers.contains(name);
        if (hasEverScored)
            numbers[name] = score;
    }
    GetPlayerStatisticsResult answer;
    for (const auto& [name, number] : numbers.asKeyValueRange())
        answer.Statistics.append({name, number});
    CallIfSet(onResult, answer);
}

} // namespace

// The returned callback is never empty, even if `onError` is, so it can be called without a check.
Callback<QString> NakamaAsPlayFab::PassError(OnError onError)
{
    return PassConverted<QString>(onError, std::identity());
}

void NakamaAsPlayFab::GetTime(const GetTimeRequest&, Callback<GetTimeResult> onResult, OnError onError)
{
    _nakama.GetTime(onResult, PassError(onError));
}

void NakamaAsPlayFab::GetTitleData(const GetTitleDataRequest&, Callback<GetTitleDataResult> onResult, OnError onError)
{
    _nakama.GetTitleData(PassConverted<Nakama_V2Service::Texts>(onResult, std::identity()), PassError(onError));
}

void NakamaAsPlayFab::GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> onResult, OnError onError)
{
    _nakama.GetUserProfile(request.PlayFabId, PassConverted<Nakama::ApiUser>(onResult, AccountOf), PassError(onError));
}

void NakamaAsPlayFab::GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> onResult, OnError onError)
{
    _nakama.GetUserProfile(request.PlayFabId, PassConverted<Nakama::ApiUser>(onResult, ProfileOf), PassError(onError));
}

void NakamaAsPlayFab::GetUserData(const GetUserDataRequest&, Callback<GetUserDataResult> onResult, OnError onError)
{
    _nakama.GetUserData(PassConverted<Nakama_V2Service::Records>(onResult, std::identity()), PassError(onError), {}, "UserData");
}

void NakamaAsPlayFab::UpdateUserData(const UpdateUserDataRequest& request, Callback<UpdateUserDataResult> onResult, OnError onError)
{
    // The name "UserData" must be the same as in `GetUserData`, or saved data won't be found
    // again.
    _nakama.SetUserData(request.Data, "UserData", PassEmptyResult(onResult), PassError(onError), request.KeysToRemove);
}

void NakamaAsPlayFab::GetPlayerStatistics(const GetPlayerStatisticsRequest&, Callback<GetPlayerStatisticsResult> onResult, OnError onError)
{
    // The routine gets the service instead of the adapter, because it runs on after this method
    // has returned.
    ReadStatistics(_nakama, onResult, PassError(onError)).Detach();
}

void NakamaAsPlayFab::GetFriendsList(const GetFriendsListRequest&, Callback<GetFriendsListResult> onResult, OnError onError)
{
    _nakama.GetFriendList(PassConverted<Nakama::ApiFriendList>(onResult, MutualFriendsOf), PassError(onError));
}

void NakamaAsPlayFab::AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> onResult, OnError onError)
{
    _nakama.AddFriend(request.FriendPlayFabId, PassEmptyResult(onResult), PassError(onError));
}

void NakamaAsPlayFab::RemoveFriend(const RemoveFriendRequest& request, Callback<RemoveFriendResult> onResult, OnError onError)
{
    _nakama.RemoveFriend(request.FriendPlayFabId, PassEmptyResult(onResult), PassError(onError));
}

void NakamaAsPlayFab::GetCatalogItems(const GetCatalogItemsRequest&, Callback<GetCatalogItemsResult> onResult, OnError onError)
{
    _nakama.GetCatalogData(PassConverted<QList<CatalogItem>>(onResult, std::identity()), PassError(onError));
}

void NakamaAsPlayFab::ConsumeItem(const ConsumeItemRequest& request, Callback<ConsumeItemResult> onResult, OnError onError)
{
    _nakama.ConsumeItem(request.ItemId, 1, PassEmptyResult(onResult), PassError(onError));
}
