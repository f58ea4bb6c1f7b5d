#pragma once

#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// Every item of a catalogue has an entity with this, beside the mark of its kind (`Avatar`, `CardBack` …).
struct CatalogueEntry {
    using Kind = Core<>;
    ItemKind Of = ItemKind::Avatar;
    int Id = 0;
};

/// On an item: the player owns it, for good.
struct Unlocked {
    using Kind = Core<AnyEvent>;
};

struct UnlockingMethod {
    using Kind = Core<>;
    UnlockMethod Method = UnlockMethod::Credit;
    int PriceOrId = 0;
};

/// On an item: everybody owns it.
struct Default {
    using Kind = Core<>;
};

/// On an item: the player wants to wear it, or else to buy it.
struct Selected {
    using Kind = Core<RemovedAfterFrame>;
};

/// The player has been a Plus member in this run, and keeps the members' prices until its end.
struct PlusPrices {
    using Kind = Core<Unique, AnyEvent>;
};
