#pragma once

#include "Features/Contexts.h"

/// Posts the result of a match as a public message. A message to the chat room costs one gem, and a message to all players costs two.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
