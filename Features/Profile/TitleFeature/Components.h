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
