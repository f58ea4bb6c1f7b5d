/*
 * Decides which stickers may appear and what replaces those that may not, using the catalogue,
 * `BazarService` and the setting for rude stickers. Nothing is stored here, so a changed setting
 * counts from the next call.
 */
#include "Features/Chat/StickerFeature/Stickers.h"

#include "Engine/Random.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"

int Stickers::FlipIfCoin(int id)
{
    // Draws from 5 up turn heads into tails, and other ids pass unchanged. Call this once per sent
    // sticker: a second call would flip heads again and favour tails.
    const auto landsOnTails = id == Catalogue::Heads && Random::Int(0, 9) >= 5;
    return landsOnTails ? Catalogue::Tails : id;
}

bool Stickers::MayBeShown(int id)
{
    const auto* sticker = Catalogue::Find(ItemKind::Sticker, id);
    return sticker && BazarService::MayList(ItemKind::Sticker, *sticker) && (!sticker->BadWord || core.Is<SettingBadWords>());
}

int Stickers::SubstituteIfHidden(int id)
{
    if (MayBeShown(id) || !Catalogue::Find(ItemKind::Sticker, id))
        return id;
    // The result is used without an end check, so the catalogue must contain at least one sticker
    // that isn't rude.
    const auto firstPolite = std::ranges::find(Catalogue::Items(ItemKind::Sticker), false, &CatalogueItem::BadWord);
    return firstPolite->Id;
}

QVariantMap Stickers::LookOf(int id)
{
    const auto* sticker = Catalogue::Find(ItemKind::Sticker, id);
    if (!sticker)
        return {};
    return {{"picture", sticker->MyImage.toString()}, {"name", sticker->MyImage.fileName().section('.', 0, 0)}, {"isMoving", sticker->Gif}};
}
