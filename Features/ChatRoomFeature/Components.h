#pragma once

#include "Features/Contexts.h"

/// The panel of the public chat room is open.
struct OnPublicChatRoomPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
