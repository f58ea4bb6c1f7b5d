#pragma once

#include "Features/Contexts.h"
#include "Features/Table/GameModesFeature/Components.h"

#include <QString>

struct OnlineFriend {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString FriendPlayfabId;
};

/// Asks that the friend list be read anew.
struct UpdateFriendList {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct OnFriendsPanelClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnRefreshFriendListRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
/// Asks that this player become a friend.
struct AddOnlineFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString FriendPlayfabId;
};
struct OnAcceptNewFriendRequestFromANoneFriendClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

// A friend is to be removed, and the player is sure or not.

struct OnFriendRemoveRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString PlayfabId;
};
struct AcceptedRemoveOnlineFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct DeclinedRemoveOnlineFriend {
    using Kind = Core<DestroyedAfterFrame>;
};

// Friendship with the opponent of a match.

struct OnIngameFriendRequestClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnReceivedIngameFriendRequestAcceptClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnReceivedIngameFriendRequestDeclineClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

// A friend has invited the player to a game.

struct AcceptedGameRequestFromFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct DeclinedGameRequestFromFriend {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

enum class FriendMatchMode { Quick, Standard };

/// The friend has accepted: the player opens the room.
struct CreatingGameFromFriendsSection {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString roomName;
    FriendMatchMode mode = FriendMatchMode::Quick;
};
/// The player has accepted, and knows the room.
struct JoiningGameFromFriendsSection {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString roomName;
    FriendMatchMode mode = FriendMatchMode::Quick;
};
/// The friend has not come.
struct FriendMatchFailedToStart {
    using Kind = Core<AnyEvent>;
};

/// The list of friends may be longer.
struct FriendsExtraSlotsUnlocked {
    using Kind = Core<Unique, AnyEvent>;
};

/// The invitation that the player waits for an answer to.
struct SentGameRequestFromFriend {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FriendsPlayfabId;
    FriendMatchMode Mode = FriendMatchMode::Quick;
};

/// The invitation that waits for the player's answer.
struct ReceivedGameRequestFromFriend {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString FriendsPlayfabId;
    FriendMatchMode Mode = FriendMatchMode::Quick;
    TypeOfGame GameType = TypeOfGame::Charbarg;
};

struct FriendAcceptedGameRequestFromMe {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    FriendMatchMode Type = FriendMatchMode::Quick;
};

struct FriendDeclinedGameRequestFromMe {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// On a friend: 0 is offline, 2 online, and a number from 1000 on one of `GamePagesToBrows`.
struct FriendStatus {
    using Kind = Core<AnyEvent>;
    int status = 0;
};

struct UpdateFriendListSuccessful {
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

/// Nothing that this player sends is shown.
struct BlockedPerson {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString PlayfabId;
    QString Name;
    int Id = 0;
};
