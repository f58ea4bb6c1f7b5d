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

/// A friendship stands in the lists of both players, on both back ends. Three stored lists of ids note who still has to hear of a
/// change:
///
/// - "RemovedFriends": former friends who may still list the player. In comes whom he removes or blocks; out goes whose client
///   confirms that it has removed the player too.
/// - "UnfinishedRemovals": former friends whom one back end may still list. In comes who was removed on the first; out goes who is
///   removed on the second.
/// - "SharedFriends": friends at Nakama whom PlayFab lists as well; the others are still to be added there. In comes who was added;
///   out goes who is no longer a friend at Nakama.
///
/// Who becomes a friend again leaves the first two.
inline constexpr StoredIds RemovedFriends{"RemovedFriends", 5};
