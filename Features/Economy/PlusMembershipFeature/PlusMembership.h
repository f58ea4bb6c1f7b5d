#pragma once

#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

namespace PlusMembership {

/// Says whether the player is a member. One who isn't is told that this takes a membership.
inline bool IsThereForThis()
{
    if (!core.Is<PlusAccount>())
        Say({"برای این کار به اشتراک پلاس نیاز دارید", "You need a Plus subscription for this", "تحتاج إلى اشتراك لهذا"}, 4);
    return core.Is<PlusAccount>();
}

} // namespace PlusMembership
