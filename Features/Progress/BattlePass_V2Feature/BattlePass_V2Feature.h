#pragma once

#include "Features/Contexts.h"

/// A season of daily quests and levels, with a free and a premium track of rewards.
struct BattlePass_V2Feature : Feature {
    BattlePass_V2Feature();
};
