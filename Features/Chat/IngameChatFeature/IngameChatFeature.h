#pragma once

#include "Features/Contexts.h"

/// The match chat, including muting.
struct IngameChatFeature : Feature {
    IngameChatFeature();
};

/// Reports of a player's chat messages. The reported player's own device counts them and applies the bans.
struct ChatReportMiniFeature : Feature {
    ChatReportMiniFeature();
};

bool IsReceivedLine(CoreEntity line);
