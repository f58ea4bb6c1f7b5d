#pragma once

#include "Features/Contexts.h"

/// The player's level in the public chat room. Without this component, the level is 0.
struct ChatroomLevel {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// The player's experience towards the next level.
struct ChatroomXp {
    using Kind = Core<Unique>;
    int value = 0;
};

/// The number of messages that earn one point of `ChatroomXp`. Without this component, messages aren't counted.
struct ChatroomPointCap {
    using Kind = Core<Unique>;
    int cap = 0;
};

/// The number of the player's messages that count towards the next point of `ChatroomXp`.
struct ChatroomPoint {
    using Kind = Core<Unique>;
    int value = 0;
};
