#pragma once

#include "Features/Contexts.h"

/// The chat behaviour of the computer opponent that poses as a person. It replies to stickers and sometimes mutes the chat.
struct TalkingBotMiniFeature : Feature {
    TalkingBotMiniFeature();
};
