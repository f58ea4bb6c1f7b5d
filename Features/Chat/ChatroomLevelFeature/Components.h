#pragma once

#include "Features/Contexts.h"

/// The player's level in the chat room; 0 without it.
struct ChatroomLevel {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// The points towards the next one.
struct ChatroomXp {
    using Kind = Core<Unique>;
    int value = 0;
};

/// The messages that make one of those points. Without it none are counted.
struct ChatroomPointCap {
    using Kind = Core<Unique>;
    int cap = 0;
};

/// The messages written since the last one.
struct ChatroomPoint {
    using Kind = Core<Unique>;
    int value = 0;
};
