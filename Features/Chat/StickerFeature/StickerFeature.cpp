/*
 * Connects stickers to the rest of the game through reactions to events: an approved purchase may
 * be reported, selecting a locked video sticker starts its video, and a Plus membership grants the
 * Plus stickers. Favourites are read from the preferences at start and written back when a
 * `FavoriteItem` changes. The systems keep no state of their own and work on `core` and the
 * catalogue's entities.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/TalkingBotMiniFeature.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

/// Reports to analytics that the player is buying a `NewLegendary` sticker that isn't animated, unless they have too few gems. The payment
/// may still fail. `CatalogueFeature` reports animated stickers, after the payment.
void LogOrderedStickerSystem(CoreEntity approval)
{
    const auto [kind, id] = approval.Get<PurchaseApproved>();
    const auto* item = Catalogue::Find(kind, id);
    const auto isSticker = item && kind == ItemKind::Sticker;
    // Of the stickers in `EmojiService`, only 42 passes: 107 and 109 are `NewLegendary` too, but
    // animated.
    const auto isReportedKind = isSticker && !item->Gif && item->Quality == ProductQuality::NewLegendary;
    if (isReportedKind && core.Get<Gem>().Value >= Catalogue::PriceOf(kind, *item).Gems)
        AnalyticsService::LogEvent("P_Sticker", {{"Sticker", item->Id}});
}

// Relies on the `IsItem` filter of its registration, because the item is used without a null
// check.
void ShowStickerVideoWithSelectedSystem(CoreEntity sticker)
{
    const auto* item = Catalogue::ItemOf(sticker, ItemKind::Sticker);
    if (!sticker.Is<Unlocked>() && item->UnlockMthd == UnlockMethod::Video)
        AdvertisementService::ShowStickerVideo(item->Id);
}

/// Gives Plus members the Plus stickers, which they keep when the membership ends.
void UnlockPlusEmojisWithPlusAccountSystem()
{
    for (const auto& item : Catalogue::Items(ItemKind::Sticker))
        if (item.UnlockMthd == UnlockMethod::Plus && !Catalogue::IsOwned(ItemKind::Sticker, item.Id))
            Catalogue::Grant(ItemKind::Sticker, item.Id);
}

void LoadFavoriteEmojiSystem()
{
    // A text such as "10-23" becomes a list of ids. They are compared as whole strings, so a
    // stored 10 doesn't mark sticker 1. The list is complete before the loop starts, so a save
    // that the loop may set off can't disturb the loading.
    const auto stored = Preferences::Text(PrefsKeys::GetFavoriteEmojisKey).split('-');
    for (const auto& item : Catalogue::Items(ItemKind::Sticker))
        Catalogue::EntityOf(ItemKind::Sticker, item.Id).Set<FavoriteItem>(stored.contains(QString::number(item.Id)));
}

// Writes the whole list anew, so that removed favourites drop out too. The order of the ids
// doesn't matter to `LoadFavoriteEmojiSystem`.
void SaveFavoriteEmojisSystem()
{
    QStringList ids;
    for (const auto sticker : core.All<CatalogueEntry, FavoriteItem>())
        ids << QString::number(sticker.Get<CatalogueEntry>().Id);
    Preferences::Set(PrefsKeys::GetFavoriteEmojisKey, ids.join('-'));
}

struct StickerFeature : Feature {
    StickerFeature() : Feature("StickerFeature")
    {
        React<Added<PurchaseApproved>, LogOrderedStickerSystem>();
        React<Added<Selected>, ShowStickerVideoWithSelectedSystem>(IsItem<ItemKind::Sticker>);
        React<Added<PlusAccount>, UnlockPlusEmojisWithPlusAccountSystem>();
        AtStart<LoadFavoriteEmojiSystem>();
        React<Changed<FavoriteItem>, SaveFavoriteEmojisSystem>(IsItem<ItemKind::Sticker>);
        Add(TalkingBotMiniFeature());
    }
};

// Constructing this object registers the feature. Other files can't name `StickerFeature`, because
// it is in an unnamed namespace.
const AllFeature::Registration<StickerFeature> registration;

} // namespace
