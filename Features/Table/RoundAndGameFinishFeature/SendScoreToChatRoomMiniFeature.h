#pragma once

#include "Features/Contexts.h"

/// Posts the result of a match in the public chat room. A row in the room costs one gem, and a pop-up for the players who have joined it
/// costs two.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
