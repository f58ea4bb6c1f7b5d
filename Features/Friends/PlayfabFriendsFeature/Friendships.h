#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/StoredIds.h"

/// The latest friend list from a back end.
struct OnlineFriendsListInfo {
    using Kind = Core<Unique, AnyEvent>;
    QList<PlayFab::FriendInfo> InfoList;
    MyCurrentBackend Source = MyCurrentBackend::Playfab;
    /// True for the first list since the application started. Friends on this list are announced if they are already online. Friends added
    /// later are announced only when they come online or go offline.
    bool IsFirstOfSession = true;
};

/// Manages the player's friendships on the back ends and the chat relay.
namespace Friendships {

/// Returns whether the player with this id is a friend, according to the current back end.
Task<bool, PlayFabError> IsFriend(QString id);
struct AddFailure {
    /// True if the back end has confirmed that the other player isn't a friend. If this is false, the other player may have been added
    /// although the request failed.
    bool IsConfirmed = false;
};
/// Adds a friend. On Nakama, this sends a friend request, or accepts the other player's request.
Task<Done, AddFailure> Add(QString id);
bool AddingNeedsConsent(const QString& id);
using WasListed = bool;
/// Removes a friend from both back ends. `id` may be from either back end. The task ends after the removal from the back end that provided
/// the current friend list. The friend is removed from the other back end as soon as it is available. Also succeeds if `id` doesn't belong
/// to a friend.
Task<WasListed, PlayFabError> Remove(QString id);
void FinishRemovals();
/// Cancels the remaining steps of an earlier removal, so that a friend who has been added again isn't removed.
void ForgetRemoval(const QString& id);

/// Asks the chat relay to report the status of friends, and of players to whom a message must be sent once they are online.
void SendMyFriendsToChatServer();
/// Makes the chat relay send the player's status to their friends, by changing it to "Refreshing..." for one second and then back.
Routine ShowRefreshingStatus();

} // namespace Friendships

/// A friendship can be stored in the friend lists of both players, on both back ends. To keep these friend lists consistent, the device
/// stores three lists of ids:
///
/// - "RemovedFriends": former friends whose clients still have to remove the player.
/// - "UnfinishedRemovals": players who still have to be removed on one of the back ends.
/// - "SharedFriends": Nakama friends who have already been added on PlayFab, so that `NakamaFriends` doesn't add them again.
///
/// Adding a friend again removes their id from the first two lists.
inline constexpr StoredIds FormerFriendsToInform{"RemovedFriends", 5};
/// Opponents whose friend request the player has accepted, until the acceptance is delivered.
inline constexpr StoredIds UndeliveredAcceptances{"AcceptedOpponents", 20};
