#pragma once

#include "Features/Progress/BounsFeature/Components.h"

/// What the bonuses make of a change of either rating.
namespace Bonuses {

inline int Doubled(int change)
{
    return core.Is<DoubleMMRBouns>() ? 2 * change : change;
}

inline int Shielded(int change)
{
    return core.Is<ShieldMMRBouns>() && change < 0 ? 0 : change;
}

} // namespace Bonuses
