#pragma once

#include "Features/Contexts.h"

/// Counts the chat bot's games that the player has entered and won, and pays a gem for each win.
struct ChatRoomMiniGamesFeature : Feature {
    ChatRoomMiniGamesFeature();
};
