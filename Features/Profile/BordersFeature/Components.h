#pragma once

#include "Features/Contexts.h"

/// The player is asked whether to buy this border.
struct OpenBordersPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Index = 0;
};

struct PurchaseBordersApproved {
    using Kind = Core<DestroyedAfterFrame>;
    int index = 0;
};
struct PurchaseBordersDeclined {
    using Kind = Core<DestroyedAfterFrame>;
};

/// Gives the player this border without payment.
struct UnlockBorders {
    using Kind = Core<AnyEvent>;
    int id = 0;
};

/// A border of the catalogue.
struct Borders {
    using Kind = Core<EntityEvent>;
    int Index = 0;
};

/// The border that the player wears.
struct MyBorders {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};
