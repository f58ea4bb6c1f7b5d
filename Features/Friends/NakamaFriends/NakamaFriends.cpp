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

static QSet<QString> IdsWith(Nakama::FriendState state)
{
    QSet<QString> ids;
    if (const auto* list = core.Find<NakamaFriendList>())
        for (const auto& other : list->friendList.Friends)
            if (other.State == state)
                ids += other.User.Id;
    return ids;
}

// Requests

/// Makes the open requests those of the new list. A request that is no longer there was answered elsewhere, as in a match, or taken
/// back.
static void DoRequireActionWithNakamaFriendListSystem()
{
    auto senders = IdsWith(Nakama::FriendState::InviteReceived);
    for (const auto request : core.All<FriendRequest>())
        if (!senders.remove(request.Get<FriendRequest>().SenderId))
            request.Destroy();
    for (const auto& sender : senders)
        core.Create<FriendRequest>(sender);
}

static void EditUnansweredFriendRequestSystem()
{
    core.Replace<UnAnsweredFriendRequest>(static_cast<int>(core.Count<FriendRequest>()));
}

// Friends

/// The current one's is read with the player's list of friends.
static void ReadNakamaFriendsSystem()
{
    if (BackendService::IsNakamaUp() && BackendService::CurrentBackend() != MyCurrentBackend::Nakama)
        Nakama_V2Service::instance().GetFriendList();
}

static void UpdateFriendListIfItLacksOne()
{
    const auto* list = core.Find<OnlineFriendsListInfo>();
    if (!list || list->Source != MyCurrentBackend::Nakama)
        return;
    QSet<QString> listed;
    for (const auto& info : list->InfoList)
        listed += info.FriendPlayFabId;
    if (listed != IdsWith(Nakama::FriendState::Mutual))
        core.Create<UpdateFriendList>();
}

static void UpdateFriendListWithNakamaFriendListSystem()
{
    GameController::DoActionWithDelay(0.1f, UpdateFriendListIfItLacksOne);
}

/// See `Friendships.h`. A friend who is removed at PlayFab later isn't added there again.
static constexpr StoredIds sharedFriends{"SharedFriends"};

static QSet<QString> UnsharedFriends()
{
    auto friends = IdsWith(Nakama::FriendState::Mutual);
    // Who is a friend no more may become one again, even while PlayFab is away.
    for (const auto& id : sharedFriends.All())
        if (!friends.remove(id))
            sharedFriends.Drop(id);
    return friends;
}

static Routine ShareFriend(QString id, bool& isNew)
{
    auto idAtPlayFab = id;
    co_await PlayerIds::ConvertTo(MyCurrentBackend::Playfab, idAtPlayFab);
    if (idAtPlayFab == id)
        co_return;
    const auto added = co_await Ask<PlayFab::AddFriendResult, PlayFabError>(
        [&](auto succeed, auto fail) { PlayFabClientAPI::Client().AddFriend({idAtPlayFab}, succeed, fail); });
    if (added || added.Error.Error == PlayFab::ErrorCode::UsersAlreadyFriends)
        sharedFriends.Add(id);
    isNew = isNew || added;
}

/// PlayFab's list gets whom the player has won at Nakama. One by one: PlayFab's writes stand in one line, and what the player
/// changes there himself would come behind them all.
static Routine ShareFriends()
{
    bool hasNew = false;
    QSet<QString> tried;
    for (auto left = UnsharedFriends(); BackendService::IsPlayFabUp() && !left.isEmpty(); left = UnsharedFriends() - tried) {
        const auto id = *std::ranges::min_element(left);
        tried += id;
        co_await ShareFriend(id, hasNew);
    }
    if (hasNew)
        core.Create<UpdateFriendList>();
}

static Routine sharing;

static void ShareFriendsSystem()
{
    if (core.Has<NakamaFriendList>() && !sharing.IsRunning())
        sharing = ShareFriends();
}

/// Turns the invitations of the Nakama friend list into requests, and counts them.
struct NakamaFriends : Feature {
    NakamaFriends() : Feature("NakamaFriends")
    {
        React<Added<NakamaFriendList>, DoRequireActionWithNakamaFriendListSystem>();
        React<Changed<FriendRequest>, EditUnansweredFriendRequestSystem>();
        React<Added<NakamaAuthenticate, OnRefreshFriendListRequestClicked>, ReadNakamaFriendsSystem>();
        React<Added<NakamaFriendList>, UpdateFriendListWithNakamaFriendListSystem>();
        React<Added<NakamaFriendList, PlayfabAuthenticate>, ShareFriendsSystem>();
    }
};

static const AllFeature::Registration<NakamaFriends> registration;
