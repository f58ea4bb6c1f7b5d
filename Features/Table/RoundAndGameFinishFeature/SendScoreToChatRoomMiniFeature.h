#pragma once

#include "Features/Contexts.h"

/// Posts the result of a match as a public message. The player pays one or two gems for it.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
