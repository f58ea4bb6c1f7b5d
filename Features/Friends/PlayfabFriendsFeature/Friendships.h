#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/StoredIds.h"

/// The last list of friends that a back end has given.
struct OnlineFriendsListInfo {
    using Kind = Core<Unique, AnyEvent>;
    QList<PlayFab::FriendInfo> InfoList;
    MyCurrentBackend Source = MyCurrentBackend::Playfab;
    /// Whom only a later one names has just become a friend.
    bool IsFirstOfSession = true;
};

/// The player's side of friendships, on the back end. Routines wait for the calls.
namespace Friendships {

/// Asks the current back end whether this player is a friend.
Task<bool, PlayFabError> IsFriend(QString id);
struct AddFailure {
    /// Otherwise the back end may have added him all the same, as only its answer was lost.
    bool IsConfirmed = false;
};
/// Adds a friend. At Nakama this asks the other player, or agrees if he has asked.
Task<Done, AddFailure> Add(QString id);
bool AddingNeedsConsent(const QString& id);
using WasListed = bool;
/// Removes a friend, by either of his ids, from the back end that has given the list, and from the other one as soon as that is up.
/// If he was no friend, he counts as removed too.
Task<WasListed, PlayFabError> Remove(QString id);
void FinishRemovals();
/// Prevents an unfinished removal from ending a new friendship.
void ForgetRemoval(const QString& id);

/// The relay tells how those are doing who are named to it: friends, and others who are to hear something when they come.
void SendMyFriendsToChatServer();
/// Shows to friends for a second that the player is refreshing his list.
Routine ShowRefreshingStatus();

} // namespace Friendships

/// Both players' friend lists, on both back ends, contain a friendship. Three stored lists of ids track unfinished changes:
///
/// - "RemovedFriends": players whom this player has removed or blocked, until their clients confirm that they have removed this player.
/// - "UnfinishedRemovals": former friends who are removed from one back end, until they are removed from the other.
/// - "SharedFriends": Nakama friends whom PlayFab lists too. Other Nakama friends must still be added at PlayFab.
///
/// Adding a friend again removes the id from the first two lists.
inline constexpr StoredIds FormerFriendsToInform{"RemovedFriends", 5};
/// Whom the player has accepted as friends in a match, and who don't know it yet.
inline constexpr StoredIds UndeliveredAcceptances{"AcceptedOpponents", 20};
