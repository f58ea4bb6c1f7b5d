#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

#include <QString>

// A friend is one entity, for as long as the back end lists him.

struct OnlineFriend {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString FriendPlayfabId;
};
struct OnlineFriendName {
    using Kind = Core<AnyEvent>;
    QString Name;
};
/// The ids of avatar, title and border, joined by "|".
struct OnlineFriendLooks {
    using Kind = Core<AnyEvent>;
    QString AvatarUrl;
};
/// The place in the order of the names.
struct OnlineFriendUiSpot {
    using Kind = Core<AnyEvent>;
    int Spot = 0;
};
/// What the chat relay has said last of a friend or a member of the group: 0 is offline, 2 online, and a number from
/// 1000 on one of `GamePagesToBrows`.
struct FriendStatus {
    using Kind = Core<AnyEvent>;
    int status = 0;
};
/// On a friend or a member of the group: what follows from the statuses that have come so far.
struct FriendPresence {
    using Kind = Core<AnyEvent>;
    /// The last that the player was told of.
    int FormerStatus = 0;
    /// Only those that have a text are shown.
    int ShownStatus = 0;
    bool IsReachable = false;
    /// The friend was last seen on a page that he would leave for a game or a gift.
    bool TakesInvitations = false;
    /// Sorts the list: the friend of whom the player has heard last has the highest number, and stands at the top.
    int Recency = 0;
};

// The list.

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
/// A friend has come or gone.
struct FriendsNotification {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    Words message;
    bool IsOnline = true;
};
struct OnFriendsPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Adding.

/// The player wants to add this friend. `FriendsService::HasFriendSlotOrSayWhy` has to be asked before this is created.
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
/// The list is full. The player can buy room for more friends.
struct ReachedMaximumAmountOfFriends {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The free adds are used up, and this one waits for gems or a video.
struct AddThisFriendAfterUserPaid {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
struct NumberOfAddedFriendsByThisPlayerSoFar {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

// Removing.

struct OnFriendRemoveRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString PlayfabId;
};
/// The player is asked whether this friend is to go.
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
/// That player has ended the friendship.
struct RemoveFriendRequestReceived {
    using Kind = Core<>;
    QString FromId;
};
/// That player has heard that the friendship is over.
struct RemoveFriendResponseReceived {
    using Kind = Core<>;
    QString FromId;
};

// Blocking.

/// The one way to block somebody: the player is asked first.
struct BlockedAreYouSure {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
struct OnBlockThisPerson {
    using Kind = Core<DestroyedAfterFrame>;
    QString PlayfabId;
};
/// Nothing that this player sends is shown. `Id` is the slot under which the block is stored.
struct BlockedPerson {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
    QString Name;
    int Id = 0;
    /// At the other back end; empty if he has not told it.
    QString IdAtOtherBackend;
};

// Friendship with the opponent of a match.

enum class IngameFriendRequestProhibitedReason {
    DoesntAccept,
    AlreadyDeclined,
    WaitingForAccept,
    AlreadyAccepted,
    AlreadyFriendsBeforeMatch,
};

/// Why the player cannot ask now.
struct IngameFriendRequestProhibited {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    IngameFriendRequestProhibitedReason Reason = IngameFriendRequestProhibitedReason::DoesntAccept;
};
/// The player has asked the opponent, who hasn't answered yet.
struct IngameFriendRequestSent {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct IngameFriendRequestReceived {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
};
/// He may be the opponent of an earlier match, or anybody who says so.
struct OpponentAcceptedYourIngameFriendRequest {
    using Kind = Core<DestroyedAfterFrame>;
    QString OpponentPlayfabId;
};
/// The opponent has asked the player to become friends, which he can do once in a match.
struct OpponentHasAsked {
    using Kind = Core<Unique>;
};
/// The player is to hear how his request stands: `IngameFriendRequestProhibited` says it.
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

// Invitations to a game.

enum class FriendMatchMode { Quick, Standard };

/// The invitation that the player waits for an answer to. Whoever sets it asks `FriendsService::MayInviteOrSayWhy` first.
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
/// He had invited or accepted, but doesn't come to the table at which the player expects him.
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
/// Where the two are going to play, until they do. Its name is empty while the player has accepted and waits to hear it.
struct FriendsRoom {
    using Kind = Core<Unique>;
    QString Name;
    FriendMatchMode Mode = FriendMatchMode::Quick;
    /// The player opens it.
    bool IsHost = false;
    QString FriendsPlayfabId;
};
/// The friend has not come, has gone, or plays at another table.
struct FriendMatchFailedToStart {
    using Kind = Core<AnyEvent>;
};
