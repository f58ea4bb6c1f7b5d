#pragma once

#include "Features/Progress/BounsFeature/Components.h"

/// What the bonuses make of a change of either rating.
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
