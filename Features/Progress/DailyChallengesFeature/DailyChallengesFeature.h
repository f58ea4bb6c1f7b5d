#pragma once

#include "Features/Contexts.h"

/// One small task a day, three for Plus members. All of it is kept on the device.
struct DailyChallengesFeature : Feature {
    DailyChallengesFeature();
};
