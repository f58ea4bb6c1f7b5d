#pragma once

#include "Features/Contexts.h"

/// A new installation pays coins and gems before it knows its account, which may have been paid for the same
/// achievements, and whose balances may replace the device's. So these payments are an advance: the account's first
/// statistics take it back, and its user data then tells which achievements are new and are paid for good.
struct AchievementAdvanceFeature : Feature {
    AchievementAdvanceFeature();
};
