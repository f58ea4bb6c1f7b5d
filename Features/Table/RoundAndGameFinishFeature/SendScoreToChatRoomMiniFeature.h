#pragma once

#include "Features/Contexts.h"

/// Shares the result of a game for a few gems.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
