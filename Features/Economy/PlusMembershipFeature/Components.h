#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

/// Shows the player the offer of a membership.
struct PleaseBuyPlusAccount {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Makes the membership last longer.
struct BoughtPlusMemberShip {
    using Kind = Core<>;
    int DaysToAdd = 0;
};

/// When the membership ends.
struct PlusMembershipExpirationTime {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationDate;
};
