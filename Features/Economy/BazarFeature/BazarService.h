#pragma once

#include "Features/Economy/BazarFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

namespace BazarService {

/// What the catalogues may list in the current mode, which changes with `BazarMode`. In two modes there are no stickers at all.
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
