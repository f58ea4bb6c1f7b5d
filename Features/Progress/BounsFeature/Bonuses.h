#pragma once

#include "Features/Progress/BounsFeature/Components.h"

/// Applies the player's active bonuses to a change in the seasonal or the weekly rating.
namespace Bonuses {

inline int ApplyDouble(int change)
{
    return core.Is<DoubleMMRBouns>() ? 2 * change : change;
}

inline int ApplyShield(int change)
{
    return core.Is<ShieldMMRBouns>() && change < 0 ? 0 : change;
}

} // namespace Bonuses
