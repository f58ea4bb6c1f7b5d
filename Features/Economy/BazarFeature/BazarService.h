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
    if (kind == ItemKind::Sticker)
        return mode->Mode >= OnlineMode && !item.NeedsFullMarket;
    return kind != ItemKind::Avatar || mode->Mode >= ChatRoomMode || !item.NeedsFullMarket;
}

} // namespace BazarService
