#pragma once

#include "Features/Contexts.h"

/// The player is an administrator.
struct Moderator {
    using Kind = Core<Unique, AnyEvent>;
};

/// The player keeps order in the chat room.
struct ChatModerator {
    using Kind = Core<Unique, AnyEvent>;
    int Level = 0;
};
