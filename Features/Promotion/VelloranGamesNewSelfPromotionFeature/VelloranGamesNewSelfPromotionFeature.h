#pragma once

#include "Features/Contexts.h"

/// Reads from the title data which of the studio's other games are promoted, and how often.
struct VelloranGamesNewSelfPromotionFeature : Feature {
    VelloranGamesNewSelfPromotionFeature();
};
