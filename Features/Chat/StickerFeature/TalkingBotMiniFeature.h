#pragma once

#include "Features/Contexts.h"

/// Makes the computer opponent that poses as a person answer stickers, and sometimes mute the chat.
struct TalkingBotMiniFeature : Feature {
    TalkingBotMiniFeature();
};
