/*
 * Turns a newly stored Nakama friend list into work for the rest of the game. Mutual friends
 * without an OnlineFriend entity lead to a reload of the friend list, and received invitations
 * become FriendRequest entities. Answered requests are marked as destroyed, and the number of
 * requests is kept in UnAnsweredFriendRequest.
 */
#include "Features/Backend/NakamaFriends/NakamaFriends.h"

#include "Features/AllFeature.h"
#include "Features/Backend/NakamaFriends/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"

static const AllFeature::Place<NakamaFriends> place;

template <class Component>
static bool SomeoneHas(QString Component::*field, const QString& id)
{
    return std::ranges::any_of(core.All<Component>(), [&](CoreEntity entity) { return entity.Get<Component>().*field == id; });
}

static void ReloadFriendsOnceFor(const QString& friendId)
{
    // The ids already handled are kept in the core, so a friend who stays missing from the
    // OnlineFriend entities causes one reload and not another with each new list.
    const auto* reloaded = core.Find<ReloadedNakamaFriends>();
    auto ids = reloaded ? reloaded->Ids : QSet<QString>();
    if (ids.contains(friendId))
        return;
    core.Replace<ReloadedNakamaFriends>(ids << friendId);
    GameController::DoActionWithDelay(0.1f, [] { core.Create<UpdateFriendList>(); });
}

static void DoRequireActionWithNakamaFriendListSystem(CoreEntity list)
{
    for (const auto& [user, state] : list.Get<NakamaFriendList>().friendList.Friends) {
        // SomeoneHas looks at the current entities, so reading the same list again doesn't create
        // a second request from the same sender.
        if (state == Nakama::FriendState::Mutual && !SomeoneHas(&OnlineFriend::FriendPlayfabId, user.Id))
            ReloadFriendsOnceFor(user.Id);
        else if (state == Nakama::FriendState::InviteReceived && !SomeoneHas(&FriendRequest::SenderId, user.Id))
            core.Create<FriendRequest>(user.Id);
    }
}

static void DestroyAnsweredFriendRequestsSystem(CoreEntity request)
{
    request.Set<Destroyed>();
}

static void EditUnansweredFriendRequestSystem()
{
    // The requests are counted anew at each change, so the number can't drift from the entities.
    core.Replace<UnAnsweredFriendRequest>(static_cast<int>(core.Count<FriendRequest>()));
}

NakamaFriends::NakamaFriends() : Feature("NakamaFriends")
{
    React<Added<NakamaFriendList>, DoRequireActionWithNakamaFriendListSystem>();
    React<Added<RequestAnswered>, DestroyAnsweredFriendRequestsSystem>();
    React<Changed<FriendRequest>, EditUnansweredFriendRequestSystem>();
}
