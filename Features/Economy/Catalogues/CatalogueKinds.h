#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

namespace Catalogue {

struct KindTraits {
    Words Name;
    const std::vector<CatalogueItem>& (*Items)();
    MarketsService::PriceRow CoinPrices;
    /// The preference that lists the ids of the owned items.
    const char* OwnedKey;

    /// An analytics event, and its parameter for the item's id. An event without a name isn't sent.
    struct Event {
        const char* Name = nullptr;
        const char* Parameter = nullptr;
    };
    const char* AnalyticsName;
    Event PurchaseEvent;

    // Only for kinds of item that can be equipped

    int (*GetWornId)() = nullptr;
    void (*Wear)(int id) = nullptr;
    const char* WornKey = nullptr;
    Event WearEvent;
    /// True if Plus members may equip all items of this kind whose `UnlockMethod` is `Plus`.
    bool IsLentToMembers = false;
};

inline constexpr ItemKind AllKinds[] = {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker};
const KindTraits& TraitsOf(ItemKind kind);

// The items of each kind. Each function has its own source file.

const std::vector<CatalogueItem>& Avatars();
const std::vector<CatalogueItem>& Titles();
/// Returns the frames around avatars. Border 0 is the border of the player's league.
const std::vector<CatalogueItem>& Borders();
const std::vector<CatalogueItem>& CardBacks();
const std::vector<CatalogueItem>& Stickers();

} // namespace Catalogue
