#pragma once

#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"

namespace PlusMembership {

/// Returns whether the player is a Plus member. If not, shows a message that a membership is required.
inline bool IsMemberOrSayWhy()
{
    if (!core.Is<PlusAccount>())
        SayPlusIsNeeded();
    return core.Is<PlusAccount>();
}

} // namespace PlusMembership
