#include "Engine/Answer.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

static QSet<QString> NakamaIdsWith(Nakama::FriendState state)
{
    QSet<QString> ids;
    if (const auto* list = core.Find<NakamaFriendList>())
        for (const auto& other : list->friendList.Friends)
            if (other.State == state)
                ids += other.User.Id;
    return ids;
}

/// Updates the friend requests to match Nakama's friend list. A request that is no longer listed has been answered or withdrawn.
static void DoRequireActionWithNakamaFriendListSystem()
{
    auto newSenders = NakamaIdsWith(Nakama::FriendState::InviteReceived);
    for (const auto request : core.All<FriendRequest>()) {
        const auto isStillOpen = newSenders.remove(request.Get<FriendRequest>().SenderId);
        if (!isStillOpen)
            request.Destroy();
    }
    for (const auto& sender : newSenders)
        core.Create<FriendRequest>(sender);
}

static void EditUnansweredFriendRequestSystem()
{
    core.Replace<UnAnsweredFriendRequest>(static_cast<int>(core.Count<FriendRequest>()));
}

/// Loads the friend list from Nakama, unless Nakama is the current back end. In that case, `FriendsListMiniFeature` already loads the
/// list.
static void ReadNakamaFriendsSystem()
{
    const auto isReadAnyway = BackendService::CurrentBackend() == MyCurrentBackend::Nakama;
    if (BackendService::IsNakamaUp() && !isReadAnyway)
        Nakama_V2Service::instance().GetFriendList();
}

static void UpdateFriendListIfOutdated()
{
    const auto* list = core.Find<OnlineFriendsListInfo>();
    if (!list || list->Source != MyCurrentBackend::Nakama)
        return;
    QSet<QString> shownFriends;
    for (const auto& info : list->InfoList)
        shownFriends += info.FriendPlayFabId;
    if (shownFriends != NakamaIdsWith(Nakama::FriendState::Mutual))
        core.Create<UpdateFriendList>();
}

static void UpdateFriendListWithNakamaFriendListSystem()
{
    GameController::DoActionWithDelay(0.1f, UpdateFriendListIfOutdated);
}

/// The Nakama ids of friends who have already been added on PlayFab. `AddFriendsAtPlayFab` skips these friends, even if they have been
/// removed from PlayFab since then.
static constexpr StoredIds friendsOnBothBackends{"SharedFriends"};

/// Removes former friends from `friendsOnBothBackends`, so that they are added on PlayFab again if the friendship is renewed. Call this
/// even while PlayFab is unavailable. Otherwise, a friendship that ends and is renewed during that time isn't noticed.
static void ForgetFormerFriends()
{
    const auto friends = NakamaIdsWith(Nakama::FriendState::Mutual);
    for (const auto& id : friendsOnBothBackends.All())
        if (!friends.contains(id))
            friendsOnBothBackends.Drop(id);
}

static QSet<QString> FriendsMissingAtPlayFab()
{
    auto friends = NakamaIdsWith(Nakama::FriendState::Mutual);
    for (const auto& id : friendsOnBothBackends.All())
        friends.remove(id);
    return friends;
}

static Task<PlayFab::AddFriendResult, PlayFabError> AddAtPlayFab(QString id)
{
    auto idAtPlayFab = id;
    co_await PlayerIds::ConvertTo(MyCurrentBackend::Playfab, idAtPlayFab);
    const auto isIdUnknown = idAtPlayFab == id;
    if (isIdUnknown)
        co_return PlayFabError{};
    const auto added = co_await Ask<PlayFab::AddFriendResult, PlayFabError>(
        [&](auto succeed, auto fail) { PlayFabClientAPI::Client().AddFriend({idAtPlayFab}, succeed, fail); });
    if (added || added.Error.Error == PlayFab::ErrorCode::UsersAlreadyFriends)
        friendsOnBothBackends.Add(id);
    co_return added;
}

/// Adds Nakama friends on PlayFab, one at a time. Writes to PlayFab are queued, so adding all friends at once would delay the player's own
/// changes.
static Routine AddFriendsAtPlayFab()
{
    bool hasAdded = false;
    QSet<QString> tried;
    while (true) {
        ForgetFormerFriends();
        const auto untried = FriendsMissingAtPlayFab() - tried;
        if (untried.isEmpty() || !BackendService::IsPlayFabUp())
            break;
        const auto anyReproducibleChoice = std::ranges::min_element(untried);
        const auto id = *anyReproducibleChoice;
        tried += id;
        const auto added = co_await AddAtPlayFab(id);
        hasAdded = hasAdded || added;
    }
    if (hasAdded)
        core.Create<UpdateFriendList>();
}

static Routine addingAtPlayFab;

static void AddFriendsAtPlayFabSystem()
{
    if (core.Has<NakamaFriendList>() && !addingAtPlayFab.IsRunning())
        addingAtPlayFab = AddFriendsAtPlayFab();
}

/// Reads the received friend requests from the Nakama friend list, and adds Nakama friends on PlayFab.
struct NakamaFriends : Feature {
    NakamaFriends() : Feature("NakamaFriends")
    {
        React<Added<NakamaFriendList>, DoRequireActionWithNakamaFriendListSystem>();
        React<Changed<FriendRequest>, EditUnansweredFriendRequestSystem>();
        React<Added<NakamaAuthenticate, OnRefreshFriendListRequestClicked>, ReadNakamaFriendsSystem>();
        React<Added<NakamaFriendList>, UpdateFriendListWithNakamaFriendListSystem>();
        React<Added<NakamaFriendList, PlayfabAuthenticate>, AddFriendsAtPlayFabSystem>();
    }
};

static const AllFeature::Registration<NakamaFriends> registration;
