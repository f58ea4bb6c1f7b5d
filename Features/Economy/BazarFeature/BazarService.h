#pragma once

#include "Features/Economy/BazarFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// What the catalogues may list in the current mode, which changes with `BazarMode`. An item is restricted if the stores
/// may object to it.
namespace BazarService {

/// In two modes there are no stickers at all.
inline bool ListsSticker(bool isRestricted)
{
    const auto* mode = core.Find<BazarMode>();
    return !mode || (mode->Mode >= BazarModes::OnlineMode && !isRestricted);
}

inline bool ListsAvatar(bool isRestricted)
{
    const auto* mode = core.Find<BazarMode>();
    return !mode || mode->Mode >= BazarModes::ChatRoomMode || !isRestricted;
}

inline bool Lists(ItemKind kind, const CatalogueItem& item)
{
    if (kind == ItemKind::Sticker)
        return ListsSticker(item.NeedsFullMarket);
    return kind != ItemKind::Avatar || ListsAvatar(item.NeedsFullMarket);
}

} // namespace BazarService
