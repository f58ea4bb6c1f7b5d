#pragma once

#include "Features/Contexts.h"

/// The match chat, including muting.
struct IngameChatFeature : Feature {
    IngameChatFeature();
};

/// Lets players report abusive chat messages. The reported player's own device counts the reports and applies the bans.
struct ChatReportMiniFeature : Feature {
    ChatReportMiniFeature();
};

bool IsReceivedLine(CoreEntity line);
