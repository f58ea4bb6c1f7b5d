#pragma once

#include "Features/Contexts.h"

/// Lines between the two players of a match, and muting them.
struct IngameChatFeature : Feature {
    IngameChatFeature();
};

/// Reports, which the reported player's own device counts, and the bans that follow from them.
struct ChatReportMiniFeature : Feature {
    ChatReportMiniFeature();
};

bool IsReceivedLine(CoreEntity line);
