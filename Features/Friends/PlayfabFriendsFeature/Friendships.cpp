#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Platform/Tell.h"

/// Former friends whom one of the two back ends may still list.
static constexpr StoredIds unfinishedRemovals{"UnfinishedRemovals", 20};

using OnDone = std::function<void()>;
using OnError = BackendService::OnError;

Ask<bool, PlayFabError> Friendships::IsFriend(const QString& id)
{
    return Ask<bool, PlayFabError>([&](auto succeed, auto fail) {
        const auto look = [=](const PlayFab::GetFriendsListResult& list) {
            succeed(std::ranges::count(list.Friends, id, &PlayFab::FriendInfo::FriendPlayFabId) > 0);
        };
        BackendService::GetFriendsList({}, look, fail);
    });
}

static Routine AddTo(MyCurrentBackend backend, QString id, OnDone succeed, std::function<void(Friendships::NotAdded)> fail)
{
    co_await PlayerIds::TurnInto(backend, id);
    const auto answer = co_await Ask<PlayFab::AddFriendResult, PlayFabError>(
        [&](auto added, auto refused) { BackendService::AddFriend({id}, added, refused); });
    if (!answer) {
        // Perhaps only the answer was lost.
        const auto isFriend = co_await Friendships::IsFriend(id);
        if (!isFriend || !*isFriend)
            co_return fail({.IsCertain = static_cast<bool>(isFriend)});
    }
    // If an earlier friendship with him has ended, his client may still have to hear of that, and would end the new one.
    Friendships::ForgetRemoval(id);
    succeed();
}

Ask<Done, Friendships::NotAdded> Friendships::Add(const QString& id)
{
    return Ask<Done, NotAdded>([&](auto succeed, auto fail) { AddTo(BackendService::CurrentBackend(), id, succeed, fail).Detach(); });
}

bool Friendships::AddingAsks(const QString& id)
{
    const auto isHis = [&](CoreEntity request) { return request.Get<FriendRequest>().SenderId == id; };
    return BackendService::CurrentBackend() == MyCurrentBackend::Nakama && std::ranges::none_of(core.All<FriendRequest>(), isHis);
}

/// Removes him from this back end, and tells `succeed` the id that he has there.
static Routine RemoveFrom(MyCurrentBackend backend, QString id, std::function<void(const QString&)> succeed, OnError fail = {})
{
    co_await PlayerIds::TurnInto(backend, id);
    // If his id here isn't known, he may still be a friend by it: that is no success.
    if (PlayerIds::HomeOf(id) != backend)
        co_return CallIfSet(fail, PlayFabError{});
    const auto removed = co_await Ask<PlayFab::RemoveFriendResult, PlayFabError>(
        [&](auto done, auto refused) { BackendService::RemoveFriend({id}, backend, done, refused); });
    using enum PlayFab::ErrorCode;
    auto isGone = removed || removed.Error.Error == AccountNotFound || removed.Error.Error == UserNotFriend;
    if (!isGone && backend == BackendService::CurrentBackend()) {
        // Perhaps only the answer was lost.
        const auto isFriend = co_await Friendships::IsFriend(id);
        isGone = isFriend && !*isFriend;
    }
    isGone ? succeed(id) : CallIfSet(fail, removed.Error);
}

Ask<bool, PlayFabError> Friendships::Remove(const QString& id)
{
    const auto* list = core.Find<OnlineFriendsListInfo>();
    const auto source = list ? list->Source : BackendService::CurrentBackend();
    return Ask<bool, PlayFabError>([&](auto succeed, auto fail) {
        // The other back end has to remove him too, or he would be on the list again as soon as that is the current one.
        const auto removeThere = [=](const QString& listedId) {
            unfinishedRemovals.Add(listedId);
            FinishRemovals();
            succeed(FriendsService::Find(listedId).IsAlive());
        };
        RemoveFrom(source, id, removeThere, fail).Detach();
    });
}

void Friendships::FinishRemovals()
{
    if (!BackendService::IsPlayFabUp() || !BackendService::IsNakamaUp())
        return;
    for (const auto& id : unfinishedRemovals.All()) {
        const auto other = PlayerIds::OtherThan(PlayerIds::HomeOf(id));
        const auto finish = [=](const QString&) {
            unfinishedRemovals.Drop(id);
            if (other == BackendService::CurrentBackend())
                core.Create<UpdateFriendList>();
            else if (other == MyCurrentBackend::Nakama)
                Nakama_V2Service::instance().GetFriendList();
        };
        RemoveFrom(other, id, finish).Detach();
    }
}

void Friendships::ForgetRemoval(const QString& id)
{
    RemovedFriends.Drop(id);
    unfinishedRemovals.Drop(id);
}

Routine Friendships::ShowRefreshing()
{
    using enum GamePagesToBrows;
    const auto page = core.Get<WhatIsPlayerDoing>().BrowsingPage;
    if (page == RefreshingStatus)
        co_return;
    core.Replace<WhatIsPlayerDoing>(RefreshingStatus);
    co_await Seconds(1);
    if (core.Get<WhatIsPlayerDoing>().BrowsingPage == RefreshingStatus)
        core.Replace<WhatIsPlayerDoing>(page);
}
