#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

static constexpr auto removedFriendsKey = "RemovedFriends";
static constexpr int mostRemovedFriends = 5;

Ask<Done, PlayFabError> Friendships::Add(const QString& id)
{
    return Ask<Done, PlayFabError>([&](auto succeed, auto fail) {
        const auto added = [=](const PlayFab::AddFriendResult&) {
            // Or the new friend would be asked to end it again.
            while (RemovedFriends::All().contains(id))
                RemovedFriends::Drop(id);
            succeed();
        };
        BackendService::AddFriend({id}, added, fail);
    });
}

Ask<Done, PlayFabError> Friendships::Remove(const QString& id)
{
    const auto* list = core.Find<OnlineFriendsListInfo>();
    return Ask<Done, PlayFabError>([&](auto succeed, auto fail) {
        const auto removed = [=](const PlayFab::RemoveFriendResult&) { succeed(); };
        const auto refused = [=](const PlayFabError& error) {
            using enum PlayFab::ErrorCode;
            error.Error == AccountNotFound || error.Error == UserNotFriend ? succeed() : fail(error);
        };
        BackendService::RemoveFriend({id}, list ? list->Source : BackendService::CurrentBackend(), removed, refused);
    });
}

QStringList RemovedFriends::All()
{
    return Preferences::Text(removedFriendsKey).split('_', Qt::SkipEmptyParts);
}

void RemovedFriends::Add(const QString& id)
{
    auto ids = All();
    if (ids.size() >= mostRemovedFriends)
        ids.first() = id;
    else
        ids += id;
    Preferences::Set(removedFriendsKey, ids.join('_'));
}

void RemovedFriends::Drop(const QString& id)
{
    if (auto ids = All(); ids.removeOne(id))
        Preferences::Set(removedFriendsKey, ids.join('_'));
}
