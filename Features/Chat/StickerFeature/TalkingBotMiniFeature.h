#pragma once

#include "Features/Contexts.h"

/// The computer that poses as a person answers stickers, and sometimes has had enough of them.
struct TalkingBotMiniFeature : Feature {
    TalkingBotMiniFeature();
};
