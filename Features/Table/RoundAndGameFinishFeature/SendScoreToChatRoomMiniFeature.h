#pragma once

#include "Features/Contexts.h"

/// Posts the result of a match as a public message. The player pays one gem for the chat room, or two gems for all players.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
