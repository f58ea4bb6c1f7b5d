/*
 * Components for a friend request's sender and for the single count of unanswered requests.
 */
#pragma once

#include "Features/Contexts.h"
#include "Platform/NakamaRecords.h"

struct FriendRequest {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    QString SenderId;
};

struct UnAnsweredFriendRequest {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int howMany = 0;
};
