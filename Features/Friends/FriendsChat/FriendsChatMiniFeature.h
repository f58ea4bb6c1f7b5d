#pragma once

#include "Features/Contexts.h"

/// Private conversations. Their last lines live until the application ends, and are stored nowhere.
struct FriendsChatMiniFeature : Feature {
    FriendsChatMiniFeature();
};
