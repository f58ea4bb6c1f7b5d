/*
 * Keeps one entity per friend in step with the friend list of the current back end. Logins, added
 * or removed friends and manual refreshes all create `UpdateFriendList`, which makes
 * `FetchFriends` request the list. The answer is stored in `OnlineFriendsListInfo`, and a reaction
 * to it destroys, creates or updates the friend entities. A successful answer also causes the ids
 * to be sent to the chat server, while a failed request is repeated after a pause.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"

#include <QCollator>

static void CreateUpdateFriendsListSystem()
{
    core.Create<UpdateFriendList>();
}

static bool IsLoginOfCurrentBackend(CoreEntity login)
{
    // Both back ends can log in, but only the current one provides the list. The first check
    // prevents an empty entity from matching an empty current login.
    return login && login == BackendService::CurrentLogin();
}

static Routine FetchFriends()
{
    // These counters are shared by all running calls, and each call keeps its own number in
    // `request`.
    static int newestRequest = 0, newestAnsweredRequest = 0;
    const auto request = ++newestRequest;
    // Read this before waiting, so that the list is labelled with the back end that was asked,
    // even if the current one changes in the meantime.
    const auto backend = BackendService::CurrentBackend();
    const auto list = co_await Ask<PlayFab::GetFriendsListResult, PlayFabError>(
        [](auto succeed, auto fail) { BackendService::GetFriendsList({}, succeed, fail); });
    // Answers can arrive out of order. If request 2 has been answered before request 1, then 1 <
    // 2, and the older answer is ignored, whether it succeeded or failed.
    const auto hasNewerResponse = request < newestAnsweredRequest;
    if (hasNewerResponse)
        co_return;
    if (list) {
        newestAnsweredRequest = request;
        core.Create<UpdateFriendListSuccessful>();
        // Must be read before the `Replace` below, which creates the component and would make the
        // result false.
        const auto isFirstOfSession = !core.Has<OnlineFriendsListInfo>();
        core.Replace<OnlineFriendsListInfo>(list->Friends, backend, isFirstOfSession);
        co_return;
    }
    core.Create<UpdateFriendListFailed>();
    co_await Seconds(BackendService::SecondsToNextTry);
    // If requests 1 and 2 both fail, only request 2 is repeated. Otherwise, each failure would
    // start its own chain of retries.
    const auto isNewestRequest = request == newestRequest;
    if (isNewestRequest)
        FetchFriends().Detach();
}

static void UpdateFriendsListWithUpdateFriendListSystem()
{
    FetchFriends().Detach();
}

static QList<PlayFab::FriendInfo> InShownOrder(QList<PlayFab::FriendInfo> friends)
{
    const QCollator collator{QLocale(QLocale::English)};
    const auto isLaterName
        = [&](const auto& one, const auto& other) { return collator.compare(one.TitleDisplayName, other.TitleDisplayName) > 0; };
    // Later names come first: Ann, Zoe and Bob become Zoe (spot 0), Bob (1) and Ann (2). The
    // stable sort keeps the received order for equal names, so they don't swap places at each
    // update.
    std::stable_sort(friends.begin(), friends.end(), isLaterName);
    return friends;
}

static void FetchMissingName(CoreEntity onlineFriend)
{
    // There is no callback for a failure. The name then stays empty until the next list update
    // asks for it again.
    const auto setName = [onlineFriend](const auto& answer) { onlineFriend.Replace<OnlineFriendName>(answer.PlayerProfile.DisplayName); };
    BackendService::GetPlayerProfile({onlineFriend.Get<OnlineFriend>().FriendPlayfabId}, setName);
}

/// Updates the friend's position in the list. Online friends move to the top, and offline friends are sorted by name. The status is set
/// again, although it is the same, because `PresenceFeature` then moves the friend to the top if they are online.
static void SortAgainByPresenceAndName(CoreEntity onlineFriend)
{
    auto presence = onlineFriend.Get<FriendPresence>();
    presence.Recency = 0;
    const auto sameStatus = onlineFriend.Get<FriendStatus>();
    // Replace the presence before the status. The reaction to the status raises `Recency`, and the
    // reverse order would set it back to 0.
    onlineFriend.Replace<FriendPresence>(presence).Replace<FriendStatus>(sameStatus);
}

static void CreateOrUpdateFriend(const PlayFab::FriendInfo& info, int spot, int initialStatus)
{
    auto entity = FriendsService::Find(info.FriendPlayFabId);
    if (!entity) {
        // The first value of `FriendPresence` is `FormerStatus`, with which the chat server's
        // first report is compared. `FriendStatus` itself starts as offline.
        entity = core.Create<OnlineFriend>(info.FriendPlayFabId).Replace<FriendPresence>(initialStatus).Replace<FriendStatus>();
        Friendships::ForgetRemoval(info.FriendPlayFabId);
    }
    SortAgainByPresenceAndName(entity);
    entity.Replace<OnlineFriendUiSpot>(spot)
        .Replace<OnlineFriendName>(info.TitleDisplayName)
        .Replace<OnlineFriendLooks>(info.Profile.AvatarUrl);
    if (info.TitleDisplayName.isEmpty())
        FetchMissingName(entity);
}

/// Updates the friends from the new list. Friends whose ids are still listed keep their entities, including their status, unread badge and
/// open chat.
static void CreateFriendsWithFriendsListSystem(CoreEntity list)
{
    const auto friends = InShownOrder(list.Get<OnlineFriendsListInfo>().InfoList);
    const auto isListed = [&](const QString& id) { return std::ranges::count(friends, id, &PlayFab::FriendInfo::FriendPlayFabId) > 0; };
    // An empty list destroys all friend entities.
    for (const auto entity : core.All<OnlineFriend>())
        if (!isListed(entity.Get<OnlineFriend>().FriendPlayfabId))
            entity.Destroy();
    // With the first list of a session, friends start as offline, so those who are online are
    // announced. A friend who appears in a later list starts as unknown, and their first status
    // isn't announced as a change.
    constexpr auto announceIfOnline = Presence::Offline, skipFirstAnnouncement = Presence::Unknown;
    const auto initialStatus = list.Get<OnlineFriendsListInfo>().IsFirstOfSession ? announceIfOnline : skipFirstAnnouncement;
    for (int spot = 0; spot < friends.size(); ++spot)
        CreateOrUpdateFriend(friends[spot], spot, initialStatus);
}

void Friendships::SendMyFriendsToChatServer()
{
    // Also includes players who aren't in the friend list: former friends who must still be
    // informed, and those whose acceptance hasn't been delivered.
    auto followedIds = FormerFriendsToInform.All() + UndeliveredAcceptances.All();
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (!onlineFriend.Is<Destroyed>())
            followedIds << onlineFriend.Get<OnlineFriend>().FriendPlayfabId;
    if (!followedIds.isEmpty())
        VelloranMirrorClientManager::instance().SendFriendListToServer(followedIds.join(','));
}

FriendsListMiniFeature::FriendsListMiniFeature() : Feature("FriendsListMiniFeature")
{
    using Change = Added<AddingOnlineFriendSuccessful, RemoveingOnlineFriendSuccessful, OnRefreshFriendListRequestClicked>;
    React<Change, CreateUpdateFriendsListSystem>();
    // The filter is needed because this reaction covers the logins of both back ends.
    React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateUpdateFriendsListSystem>(IsLoginOfCurrentBackend);
    React<Added<UpdateFriendList>, UpdateFriendsListWithUpdateFriendListSystem>();
    React<Added<OnlineFriendsListInfo>, CreateFriendsWithFriendsListSystem>();
    React<Added<UpdateFriendListSuccessful>, Friendships::SendMyFriendsToChatServer>();
}
