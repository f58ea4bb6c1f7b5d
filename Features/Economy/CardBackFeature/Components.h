#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// The back that the player has chosen for the own cards.
struct MyCardBack {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};

/// The player is asked whether to buy this card back.
struct OpenCardBackPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Index = 0;
};

struct PurchaseCardBackApproved {
    using Kind = Core<DestroyedAfterFrame>;
    int index = 0;
};
struct PurchaseCardBackDeclined {
    using Kind = Core<DestroyedAfterFrame>;
};

/// Gives the player this card back without payment.
struct UnlockCardBack {
    using Kind = Core<AnyEvent>;
    int id = 0;
};

/// A card back of the catalogue.
struct CardBack {
    using Kind = Core<EntityEvent>;
    int Index = 0;
};
