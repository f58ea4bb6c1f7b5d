/*
 * Adds and removes friends across two back ends, PlayFab and Nakama. Each operation first converts
 * the id to the form of the back end it talks to. If a request fails, the friend list is asked
 * where possible, because the change may have been made although its response was lost. A removal
 * is done first on the back end that the shown list comes from. Its id is then stored until
 * FinishRemovals has removed the friend from the other back end as well.
 */
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

// Friends who are already removed from one back end but not yet from the other. Each id is in the
// form of the back end where the removal is done.
static constexpr StoredIds friendsToRemoveFromOtherBackend{"UnfinishedRemovals", 20};

Task<bool, PlayFabError> Friendships::IsFriend(QString id)
{
    const auto list = co_await Ask<PlayFab::GetFriendsListResult, PlayFabError>(
        [](auto succeed, auto fail) { BackendService::GetFriendsList({}, succeed, fail); });
    if (!list)
        co_return list.Error;
    // The list comes from the current back end, so `id` must be in that back end's form to match.
    co_return std::ranges::count(list->Friends, id, &PlayFab::FriendInfo::FriendPlayFabId) > 0;
}

// The id is taken by value because the coroutine continues after the caller's string may be gone.
Task<Done, Friendships::AddFailure> Friendships::Add(QString id)
{
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), id);
    const auto added = co_await Ask<PlayFab::AddFriendResult, PlayFabError>(
        [&](auto succeed, auto fail) { BackendService::AddFriend({id}, succeed, fail); });
    if (!added) {
        const auto isFriend = co_await IsFriend(id);
        // The check has three outcomes. True means the friend was added after all. False is a
        // confirmed failure. If the check fails too, `Value` is empty, which doesn't equal true,
        // and `IsConfirmed` becomes false.
        const auto wasOnlyResponseLost = isFriend.Value == true;
        if (!wasOnlyResponseLost)
            co_return AddFailure{.IsConfirmed = isFriend.Value.has_value()};
    }
    // Otherwise, an unfinished removal from before would later end the new friendship on the other
    // back end.
    ForgetRemoval(id);
    co_return Done{};
}

bool Friendships::AddingNeedsConsent(const QString& id)
{
    const auto isFromThem = [&](CoreEntity request) { return request.Get<FriendRequest>().SenderId == id; };
    // A request from the other player is already their consent, so adding them doesn't need to
    // wait for it.
    const auto hasAskedPlayer = std::ranges::any_of(core.All<FriendRequest>(), isFromThem);
    return BackendService::CurrentBackend() == MyCurrentBackend::Nakama && !hasAskedPlayer;
}

using IdOnBackend = QString;
static Task<IdOnBackend, PlayFabError> RemoveFrom(MyCurrentBackend backend, QString id)
{
    co_await PlayerIds::ConvertTo(backend, id);
    // An id that is still in the other form after the conversion has no known counterpart here.
    // This is reported as an error, so the removal stays stored for another try.
    const auto isIdUnknown = PlayerIds::BackendOf(id) != backend;
    if (isIdUnknown)
        co_return PlayFabError{};
    const auto removed = co_await Ask<PlayFab::RemoveFriendResult, PlayFabError>(
        [&](auto succeed, auto fail) { BackendService::RemoveFriend({id}, backend, succeed, fail); });
    const auto error = removed.Error.Error;
    // If there was no friendship, the goal is already reached, so this counts as a success.
    const auto wasNoFriend = error == PlayFab::ErrorCode::AccountNotFound || error == PlayFab::ErrorCode::UserNotFriend;
    if (removed || wasNoFriend)
        co_return id;
    // `IsFriend` asks the current back end, so its answer proves nothing about the other one.
    const auto canCheckFriends = backend == BackendService::CurrentBackend();
    if (canCheckFriends) {
        const auto isFriend = co_await Friendships::IsFriend(id);
        const auto wasOnlyResponseLost = isFriend.Value == false;
        if (wasOnlyResponseLost)
            co_return id;
    }
    co_return removed.Error;
}

Task<Friendships::WasListed, PlayFabError> Friendships::Remove(QString id)
{
    const auto* list = core.Find<OnlineFriendsListInfo>();
    const auto listingBackend = list ? list->Source : BackendService::CurrentBackend();
    const auto idOnList = co_await RemoveFrom(listingBackend, id);
    if (!idOnList)
        co_return idOnList.Error;
    // Stored only after the first removal has succeeded, and before FinishRemovals, which works
    // through the stored ids. The second removal isn't awaited, so its failure doesn't change the
    // result.
    friendsToRemoveFromOtherBackend.Add(*idOnList);
    FinishRemovals();
    const auto wasListed = FriendsService::Find(*idOnList).IsAlive();
    co_return wasListed;
}

static Routine RemoveFromOtherBackend(QString id)
{
    const auto otherBackend = PlayerIds::OtherBackend(PlayerIds::BackendOf(id));
    const auto removed = co_await RemoveFrom(otherBackend, id);
    if (!removed)
        co_return;
    // `RemoveFrom` converted its own copy, so `id` still has the form in which it was stored.
    // After a failure, this line isn't reached and the id waits for the next FinishRemovals.
    friendsToRemoveFromOtherBackend.Drop(id);
    // For example, a stored PlayFab id is removed from Nakama here. If Nakama is current, the
    // shown list is requested again. If PlayFab is current, only the Nakama list is fetched again.
    const auto hasShownListChanged = otherBackend == BackendService::CurrentBackend();
    const auto isCachedEvenIfNotShown = otherBackend == MyCurrentBackend::Nakama;
    if (hasShownListChanged)
        core.Create<UpdateFriendList>();
    else if (isCachedEvenIfNotShown)
        Nakama_V2Service::instance().GetFriendList();
}

void Friendships::FinishRemovals()
{
    // Both back ends must be up. Otherwise, the ids stay stored for a later call.
    if (!BackendService::IsPlayFabUp() || !BackendService::IsNakamaUp())
        return;
    for (const auto& id : friendsToRemoveFromOtherBackend.All())
        RemoveFromOtherBackend(id).Detach();
}

void Friendships::ForgetRemoval(const QString& id)
{
    FormerFriendsToInform.Drop(id);
    friendsToRemoveFromOtherBackend.Drop(id);
}

Routine Friendships::ShowRefreshingStatus()
{
    using enum GamePagesToBrows;
    const auto formerPage = core.Get<WhatIsPlayerDoing>().BrowsingPage;
    // Without this, a second call within the second would remember RefreshingStatus as the former
    // page and restore that at the end.
    if (formerPage == RefreshingStatus)
        co_return;
    core.Replace<WhatIsPlayerDoing>(RefreshingStatus);
    co_await Seconds(1);
    // If the player has moved to another page during the wait, that newer page must not be
    // overwritten.
    if (core.Get<WhatIsPlayerDoing>().BrowsingPage == RefreshingStatus)
        core.Replace<WhatIsPlayerDoing>(formerPage);
}
