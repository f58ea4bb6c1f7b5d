#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

#include <QString>

// The friend list has one entity for each friend. An entity is destroyed when its friend's id is missing from an updated list.

struct OnlineFriend {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString FriendPlayfabId;
};
struct OnlineFriendName {
    using Kind = Core<AnyEvent>;
    QString Name;
};
/// The ids of the friend's avatar, title and border, joined by "|".
struct OnlineFriendLooks {
    using Kind = Core<AnyEvent>;
    QString AvatarUrl;
};
/// The friend's position when all friends are sorted by name, from Z to A. Used to sort friends with the same `FriendPresence::Recency`.
struct OnlineFriendUiSpot {
    using Kind = Core<AnyEvent>;
    int Spot = 0;
};
/// The status of a friend or group member: 0 is offline, 2 is online, and numbers from 1000 upwards are values of `GamePagesToBrows`.
struct FriendStatus {
    using Kind = Core<AnyEvent>;
    int status = 0;
};
/// The presence of a friend or group member, derived from their current and earlier statuses.
struct FriendPresence {
    using Kind = Core<AnyEvent>;
    /// The status in the chat server's last report, for comparison with the next one. Unlike `FriendStatus`, it doesn't change when this
    /// device loses its connection.
    int FormerStatus = 0;
    /// The status shown in the lists of friends and group members. It stays the same if `FriendStatus` changes to a value that
    /// `Presence::MeaningOf` doesn't know.
    int ShownStatus = 0;
    bool IsReachable = false;
    /// True if the friend list may send game invitations and gift offers to the friend. False if the friend's last known activity was a
    /// match or the search for an opponent. Going offline doesn't change the value.
    bool TakesInvitations = false;
    /// The sort key in the lists of friends and group members. The highest number comes first. It increases when the person is active, for
    /// example when they come online.
    int Recency = 0;
};

// The list of friends

struct UpdateFriendList {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UpdateFriendListSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UpdateFriendListFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnRefreshFriendListRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
/// A friend or group member has come online or gone offline.
struct FriendsNotification {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    Words message;
    bool IsOnline = true;
};
struct OnFriendsPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Adding friends

/// Adds a friend. If the player must pay first, creates `AddThisFriendAfterUserPaid` instead. Check
/// `FriendsService::HasFriendSlotOrSayWhy` before creating this component.
struct AddOnlineFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString FriendPlayfabId;
};
struct OnAcceptNewFriendRequestFromANoneFriendClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct AddingOnlineFriendSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct AddingOnlineFriendFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The list of friends is full, but the player can buy more slots.
struct ReachedMaximumAmountOfFriends {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// A player who will be added as a friend once the local player has paid gems or watched a video. By default, only the first three friends
/// added by id are free.
struct AddThisFriendAfterUserPaid {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
struct NumberOfAddedFriendsByThisPlayerSoFar {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

// Removing friends

struct OnFriendRemoveRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString PlayfabId;
};
/// Asks the player whether to remove this friend.
struct RequestRemoveOnlineFriend {
    using Kind = Core<Unique, AnyEvent>;
    QString FriendPlayfabId;
};
struct AcceptedRemoveOnlineFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct RemoveingOnlineFriendSuccessful {
    using Kind = Core<DestroyedAfterFrame>;
};
struct RemoveingOnlineFriendFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// Another player's client asks this client to end the friendship between the two players.
struct RemoveFriendRequestReceived {
    using Kind = Core<>;
    QString FromId;
};
/// Another player's client has confirmed that it has ended the friendship.
struct RemoveFriendResponseReceived {
    using Kind = Core<>;
    QString FromId;
};

// Blocking players

/// Asks the player whether to block the player with this id. Use this instead of `OnBlockThisPerson`, which blocks without asking.
struct BlockedAreYouSure {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
struct OnBlockThisPerson {
    using Kind = Core<DestroyedAfterFrame>;
    QString PlayfabId;
};
/// A blocked player, whose chat messages and game invitations are ignored. Each block is stored in a numbered preference, such as
/// "Block3". `Id` is this number.
struct BlockedPerson {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
    QString Name;
    int Id = 0;
    /// The blocked player's Nakama id, or their PlayFab id if `PlayfabId` contains a Nakama id. Empty if unknown.
    QString IdAtOtherBackend;
};

// Friend requests in a match

enum class IngameFriendRequestProhibitedReason {
    DoesntAccept,
    AlreadyDeclined,
    WaitingForAccept,
    AlreadyAccepted,
    AlreadyFriendsBeforeMatch,
};

/// Why the player can't send the opponent a friend request now.
struct IngameFriendRequestProhibited {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    IngameFriendRequestProhibitedReason Reason = IngameFriendRequestProhibitedReason::DoesntAccept;
};
/// The player has sent the opponent a friend request, which hasn't been answered yet.
struct IngameFriendRequestSent {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct IngameFriendRequestReceived {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
/// A user claims to have accepted a friend request from the player. The claim may be false, so check that the player sent this request.
/// The user isn't necessarily the current opponent.
struct OpponentAcceptedYourIngameFriendRequest {
    using Kind = Core<DestroyedAfterFrame>;
    QString OpponentPlayfabId;
};
/// The opponent has sent a friend request in this match. Further requests are ignored.
struct OpponentHasAsked {
    using Kind = Core<Unique>;
};
/// Shows the player the value of `IngameFriendRequestProhibited`: why they can't send a friend request, or how the opponent has answered.
struct ShowIngameFriendRequestState {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnIngameFriendRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnReceivedIngameFriendRequestAcceptClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnReceivedIngameFriendRequestDeclineClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

// Invitations to a game. The other player is called a friend here, but doesn't have to be one.

enum class FriendMatchMode { Quick, Standard };

/// An invitation from the player to a friend. Creating this component sends the invitation, so check `FriendsService::MayInviteOrSayWhy`
/// first.
struct SentGameRequestFromFriend {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FriendsPlayfabId;
    FriendMatchMode Mode = FriendMatchMode::Quick;
};
struct FriendAcceptedGameRequestFromMe {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    FriendMatchMode Type = FriendMatchMode::Quick;
};
struct FriendDeclinedGameRequestFromMe {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// A friend has cancelled a match that was already arranged with the player.
struct FriendGaveUpGame {
    using Kind = Core<DestroyedAfterFrame>;
};
struct FriendIsCurrentlyBusyAndCantReceiveGameInvitaion {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};
struct ReceivedGameRequestFromFriend {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FriendsPlayfabId;
    FriendMatchMode Mode = FriendMatchMode::Quick;
    TypeOfGame GameType = TypeOfGame::Charbarg;
};
struct AcceptedGameRequestFromFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct DeclinedGameRequestFromFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The room for a planned match with a friend. If the friend opens the room, `Name` is empty until the friend has sent the room's name.
struct FriendsRoom {
    using Kind = Core<Unique>;
    QString Name;
    FriendMatchMode Mode = FriendMatchMode::Quick;
    /// True if the player creates the room.
    bool IsHost = false;
    QString FriendsPlayfabId;
};
/// A match with a friend couldn't start, for example because the friend didn't join.
struct FriendMatchFailedToStart {
    using Kind = Core<AnyEvent>;
};
