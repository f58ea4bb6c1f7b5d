#pragma once

#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// Every item of a catalogue has an entity with this.
struct CatalogueEntry {
    using Kind = Core<>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// On an item: the player owns it, for good.
struct Unlocked {
    using Kind = Core<AnyEvent>;
};

/// On an item: the player wants to wear it, or else to buy it.
struct Selected {
    using Kind = Core<RemovedAfterFrame>;
};

/// The player is asked whether to buy this item.
struct OpenPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// The player has said yes.
struct PurchaseApproved {
    using Kind = Core<DestroyedAfterFrame>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// Gives the player this item without payment.
struct UnlockItem {
    using Kind = Core<>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// The player has been a Plus member in this run, and keeps the members' prices until its end.
struct PlusPrices {
    using Kind = Core<Unique, AnyEvent>;
};

// What the player wears.

struct MyAvatar {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 1000;
};
struct MyTitle {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 1000;
};
struct MyBorders {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};
struct MyCardBack {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};

/// A filter for the items of one kind.
template <ItemKind Type>
bool IsItem(CoreEntity entity)
{
    const auto* entry = entity.Find<CatalogueEntry>();
    return entry && entry->Type == Type;
}
