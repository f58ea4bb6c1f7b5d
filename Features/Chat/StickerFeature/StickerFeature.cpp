#include "Features/AllFeature.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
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
        const auto wasForGems = Catalogue::PriceOf(Kind, *Catalogue::Find(Kind, id)).Coins == 0;
        if (wasForGems && Catalogue::CountsForAnalytics())
            AnalyticsService::LogEvent("P_Sticker", {{"Sticker", id}});
    }
};

struct StickerFeature : CatalogueFeature<StickerCatalogue> {
    StickerFeature() : CatalogueFeature("StickerFeature")
    {

        AddBuying();
        AddOwning();
    }
};

const AllFeature::Place<StickerFeature> place;

} // namespace
