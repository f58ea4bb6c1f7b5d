#pragma once

#include "Features/Contexts.h"

/// Messages in the public room make points, and points make levels.
struct ChatroomLevelFeature : Feature {
    ChatroomLevelFeature();
};
