#pragma once

#include "Features/GlobalPopUpsFeature/Components.h"
#include "Features/PlusMembershipFeature/Components.h"

namespace PlusMembership {

/// Says whether the player is a member. One who isn't is told that this takes a membership.
inline bool IsThereForThis()
{
    if (!core.Is<PlusAccount>())
        core.Create<ShowGlobalPopUp>(
            "برای این کار به اشتراک پلاس نیاز دارید", "You need a Plus subscription for this", "تحتاج إلى اشتراك لهذا", 4.f, Qt::white);
    return core.Is<PlusAccount>();
}

} // namespace PlusMembership
