#include "Features/Friends/NakamaFriends/NakamaFriends.h"

#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

static const AllFeature::Place<NakamaFriends> place;

static CoreEntity RequestOf(const QString& senderId)
{
    for (const auto request : core.All<FriendRequest>())
        if (request.Get<FriendRequest>().SenderId == senderId)
            return request;
    return {};
}

/// One who has got his place may leave it and come again.
static void ReloadFriendsOnceFor(const QString& friendId)
{
    const auto* reloaded = core.Find<ReloadedNakamaFriends>();
    auto ids = reloaded ? reloaded->Ids : QSet<QString>();
    if (FriendsService::Find(friendId)) {
        ids.remove(friendId);
    } else if (!ids.contains(friendId)) {
        ids.insert(friendId);
        GameController::DoActionWithDelay(0.1f, [] { core.Create<UpdateFriendList>(); });
    }
    core.Replace<ReloadedNakamaFriends>(ids);
}

static void DoRequireActionWithNakamaFriendListSystem(CoreEntity list)
{
    for (const auto& [user, state] : list.Get<NakamaFriendList>().friendList.Friends) {
        if (state == Nakama::FriendState::Mutual) {
            // The player may have agreed elsewhere, as in a match.
            RequestOf(user.Id).Set<RequestAnswered>();
            ReloadFriendsOnceFor(user.Id);
        } else if (state == Nakama::FriendState::InviteReceived && !RequestOf(user.Id)) {
            core.Create<FriendRequest>(user.Id);
        }
    }
}

static void DestroyAnsweredFriendRequestsSystem(CoreEntity request)
{
    request.Set<Destroyed>();
}

static void EditUnansweredFriendRequestSystem()
{
    core.Replace<UnAnsweredFriendRequest>(static_cast<int>(core.Count<FriendRequest>()));
}

NakamaFriends::NakamaFriends() : Feature("NakamaFriends")
{
    React<Added<NakamaFriendList>, DoRequireActionWithNakamaFriendListSystem>();
    React<Added<RequestAnswered>, DestroyAnsweredFriendRequestsSystem>();
    React<Changed<FriendRequest>, EditUnansweredFriendRequestSystem>();
}
