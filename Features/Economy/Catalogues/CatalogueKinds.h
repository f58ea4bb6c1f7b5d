#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

namespace Catalogue {

/// What tells a kind of item from the others.
struct KindTraits {
    Words Name;
    const std::vector<CatalogueItem>& (*Items)();
    MarketsService::PriceRow CoinPrices;
    /// The preference that lists what the player owns.
    const char* OwnedKey;

    /// An event, and its parameter for the id. Without a name nobody is told.
    struct Event {
        const char* Name = nullptr;
        const char* Parameter = nullptr;
    };
    /// How analytics call the kind, and what they hear of a purchase.
    const char* AnalyticsName;
    Event PurchaseEvent;

    // For what is worn.

    int (*GetWornId)() = nullptr;
    void (*Wear)(int id) = nullptr;
    const char* WornKey = nullptr;
    Event WearEvent;
    /// Plus members may wear what is for them.
    bool IsLentToMembers = false;
};

inline constexpr ItemKind AllKinds[] = {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker};
const KindTraits& TraitsOf(ItemKind kind);

// The items, each kind in a file of its own.

const std::vector<CatalogueItem>& Avatars();
const std::vector<CatalogueItem>& Titles();
/// The frames around avatars. Border 0 is that of the player's league.
const std::vector<CatalogueItem>& Borders();
const std::vector<CatalogueItem>& CardBacks();
const std::vector<CatalogueItem>& Stickers();

} // namespace Catalogue
