#pragma once

#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// Identifies an item of a catalogue. Every item has its own entity.
struct CatalogueEntry {
    using Kind = Core<>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// Marks an owned item, or an owned piece of a card face, such as a background. Items for Plus members (`Catalogue::IsLentToMembers`) are
/// marked for all players, but equipping them requires a membership.
struct Unlocked {
    using Kind = Core<AnyEvent>;
};

/// Set when the player taps this item to equip or unlock it.
struct Selected {
    using Kind = Core<RemovedAfterFrame>;
};

struct OpenPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// The player has confirmed the purchase of this item.
struct PurchaseApproved {
    using Kind = Core<DestroyedAfterFrame>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// Gives the player this item, without charging for it.
struct UnlockItem {
    using Kind = Core<>;
    ItemKind Type = ItemKind::Avatar;
    int Id = 0;
};

/// Set if the player gets the discount for Plus members. Kept until the application exits.
struct PlusPrices {
    using Kind = Core<Unique, AnyEvent>;
};

// The items that the player has equipped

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

/// Returns whether the entity is an item of this kind. Systems use it as a filter.
template <ItemKind Type>
bool IsItem(CoreEntity entity)
{
    const auto* entry = entity.Find<CatalogueEntry>();
    return entry && entry->Type == Type;
}
