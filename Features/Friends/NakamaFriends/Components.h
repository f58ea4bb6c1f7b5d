#pragma once

#include "Features/Contexts.h"
#include "Platform/NakamaRecords.h"

/// The last list that the Nakama client has read, with friends of every state.
struct NakamaFriendList {
    using Kind = Core<Unique>;
    Nakama::ApiFriendList friendList;
};

/// Somebody wants to become the player's friend.
struct FriendRequest {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    QString SenderId;
};

struct UnAnsweredFriendRequest {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int howMany = 0;
};
