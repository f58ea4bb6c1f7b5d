#pragma once

#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"

namespace PlusMembership {

/// Says whether the player is a member. One who isn't is told that this takes a membership.
inline bool IsMemberOrSayWhy()
{
    if (!core.Is<PlusAccount>())
        SayPlusIsNeeded();
    return core.Is<PlusAccount>();
}

} // namespace PlusMembership
