#include "Features/AllFeature.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/TalkingBotMiniFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

struct StickerCatalogue {
    using Item = Emoji;
    using Window = OpenEmojiPurchaseWindow;
    using Approved = PurchaseEmojiApproved;
    using Declined = PurchaseEmojiDeclined;
    using Unlock = UnlockEmoji;

    static constexpr auto Kind = ItemKind::Sticker;
    static constexpr auto OwnedKey = PrefsKeys::GetOwnedEmojisKey;

    static void OnBought(int id)
    {
        if (Catalogue::Find(Kind, id)->Gif && Catalogue::CountsForAnalytics())
            AnalyticsService::LogEvent("P_Sticker", {{"Sticker", id}});
    }
};

void DescribeEmojiSystem(CoreEntity sticker)
{
    if (const auto* item = Catalogue::Find(ItemKind::Sticker, sticker.Get<Emoji>().index))
        sticker.Replace<StickerType>(item->Pack).Set<Gif>(item->Gif);
}

/// Of a still sticker for gems analytics hear when it is ordered, however the payment ends.
void TellOfOrderedStickerSystem(CoreEntity approval)
{
    const auto* item = Catalogue::Find(ItemKind::Sticker, approval.Get<PurchaseEmojiApproved>().index);
    if (!item || item->Gif || item->Quality != ProductQuality::NewLegendary)
        return;
    if (core.Get<Gem>().Value >= Catalogue::PriceOf(ItemKind::Sticker, *item).Gems)
        AnalyticsService::LogEvent("P_Sticker", {{"Sticker", item->Id}});
}

void ShowStickerVideoWithSelectedSystem(CoreEntity sticker)
{
    if (!sticker.Is<Unlocked>() && sticker.Get<UnlockingMethod>().Method == UnlockMethod::Video)
        AdvertisementService::ShowStickerVideo(sticker.Get<Emoji>().index);
}

/// Members keep them when the membership ends.
void UnlockPlusEmojisWithPlusAccountSystem()
{
    for (const auto sticker : core.All<Emoji>())
        if (!sticker.Is<Unlocked>() && sticker.Get<UnlockingMethod>().Method == UnlockMethod::Plus)
            core.Create<UnlockEmoji>(sticker.Get<Emoji>().index);
}

void LoadFavoriteEmojiSystem()
{
    const auto stored = Preferences::Text(PrefsKeys::GetFavoriteEmojisKey).split('-');
    for (const auto sticker : core.All<Emoji>())
        sticker.Set<FavoriteItem>(stored.contains(QString::number(sticker.Get<Emoji>().index)));
}

void SaveFavoriteEmojisSystem()
{
    QStringList ids;
    for (const auto sticker : core.All<Emoji, FavoriteItem>())
        ids << QString::number(sticker.Get<Emoji>().index);
    Preferences::Set(PrefsKeys::GetFavoriteEmojisKey, ids.join('-'));
}

struct StickerFeature : CatalogueFeature<StickerCatalogue> {
    StickerFeature() : CatalogueFeature("StickerFeature")
    {
        AddBuying();
        React<Added<PurchaseEmojiApproved>, TellOfOrderedStickerSystem>();
        React<Added<Emoji>, DescribeEmojiSystem>();
        React<Added<Selected>, ShowStickerVideoWithSelectedSystem>(Holding<Selected, Emoji>);
        React<Added<PlusAccount>, UnlockPlusEmojisWithPlusAccountSystem>();
        AddOwning();
        AtStart<LoadFavoriteEmojiSystem>();
        React<Changed<FavoriteItem>, SaveFavoriteEmojisSystem>(Holding<Emoji>);
        Add(TalkingBotMiniFeature());
    }
};

const AllFeature::Place<StickerFeature> place;

} // namespace
