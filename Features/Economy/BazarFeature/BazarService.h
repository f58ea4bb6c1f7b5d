#pragma once

#include "Features/Economy/BazarFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

namespace BazarService {

/// Returns whether the catalogue may list the item in the current `BazarMode`. `OfflineMode` and `SafeMode` hide all stickers.
inline bool MayList(ItemKind kind, const CatalogueItem& item)
{
    using enum BazarModes;
    const auto* mode = core.Find<BazarMode>();
    if (!mode)
        return true;
    switch (kind) {
    case ItemKind::Sticker:
        return mode->Mode >= OnlineMode && !item.NeedsFullMarket;
    case ItemKind::Avatar:
        return mode->Mode >= ChatRoomMode || !item.NeedsFullMarket;
    default:
        return true;
    }
}

} // namespace BazarService
