#pragma once

#include "Features/Contexts.h"

#include <QString>

struct OnlineFriend {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString FriendPlayfabId;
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
