#pragma once

#include "Features/Contexts.h"

/// The player is asked whether to buy this title.
struct OpenTitlePurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Index = 0;
};

struct PurchaseTitleApproved {
    using Kind = Core<DestroyedAfterFrame>;
    int index = 0;
};
struct PurchaseTitleDeclined {
    using Kind = Core<DestroyedAfterFrame>;
};

/// A title of the catalogue.
struct Title {
    using Kind = Core<EntityEvent>;
    int Index = 0;
};

/// The title that the player wears.
struct MyTitle {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 1000;
};

/// Gives the player this title without payment.
struct UnlockTitle {
    using Kind = Core<AnyEvent>;
    int id = 0;
};
