#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

/// Opens the window that offers a Plus membership.
struct PleaseBuyPlusAccount {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Starts or extends the player's Plus membership.
struct BoughtPlusMemberShip {
    using Kind = Core<>;
    int DaysToAdd = 0;
};

struct PlusMembershipExpirationTime {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationDate;
};
