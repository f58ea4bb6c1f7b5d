#pragma once

#include "Features/Contexts.h"

/// Posts the result of a match in the public chat room. A chat message costs one gem, and a pop-up for the players who have joined the
/// room costs two.
struct SendScoreToChatRoomMiniFeature : Feature {
    SendScoreToChatRoomMiniFeature();
};
