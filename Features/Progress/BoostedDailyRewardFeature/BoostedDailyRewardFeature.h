#pragma once

#include "Features/Contexts.h"

/// The envelope behind the daily reward: granted at once, and shown tap by tap.
struct BoostedDailyRewardFeature : Feature {
    BoostedDailyRewardFeature();
};
