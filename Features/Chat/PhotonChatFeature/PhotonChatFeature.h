#pragma once

#include "Features/Contexts.h"

/// Connects the chat, and tells friends what the player is doing.
struct PhotonChatFeature : Feature {
    PhotonChatFeature();
};
