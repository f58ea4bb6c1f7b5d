#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/StoredIds.h"

/// The last list of friends that a back end has given.
struct OnlineFriendsListInfo {
    using Kind = Core<Unique, AnyEvent>;
    QList<PlayFab::FriendInfo> InfoList;
    MyCurrentBackend Source = MyCurrentBackend::Playfab;
};

/// The player's side of friendships, on the back end. Routines wait for the calls.
namespace Friendships {

/// As the current back end says now.
Ask<bool, PlayFabError> IsFriend(const QString& id);
struct NotAdded {
    /// Else the back end may still have added him.
    bool IsCertain = false;
};
/// On Nakama it asks the other, or agrees.
Ask<Done, NotAdded> Add(const QString& id);
/// The other has to agree first.
bool AddingAsks(const QString& id);
/// On the back end that has given the list, and on the other as soon as that is up. It takes either of his ids, and says
/// whether he was on that list. Who was no friend counts as removed too.
Ask<bool, PlayFabError> Remove(const QString& id);
void FinishRemovals();
/// He is a friend again.
void ForgetRemoval(const QString& id);

/// For a second friends read that the player's list is being refreshed.
Routine ShowRefreshing();

} // namespace Friendships

/// The last former friends who have not yet said that they have removed the player too.
inline constexpr StoredIds RemovedFriends{"RemovedFriends", 5};
