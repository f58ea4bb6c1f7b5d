/*
 * Sets up wearing, buying and owning of card backs by handing CatalogueFeature a description of
 * the kind: its components, its preference keys and the hooks for its events. One extra reaction
 * grants stickers along with a particular card back.
 */
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

struct CardBackCatalogue {
    using Item = CardBack;
    using Worn = MyCardBack;
    using Window = OpenCardBackPurchaseWindow;
    using Approved = PurchaseCardBackApproved;
    using Declined = PurchaseCardBackDeclined;
    using Unlock = UnlockCardBack;

    static constexpr auto Kind = ItemKind::CardBack;
    static constexpr auto OwnedKey = PrefsKeys::GetOwnedCardBacksKey;
    static constexpr auto WornKey = PrefsKeys::GetMyCardBackKey;

    // Both bounds are ids of card backs marked as Default in the catalogue, so they must stay such
    // entries.
    static int FirstWorn() { return Random::Int(0, 1); }
    static void OnWorn(int id) { AnalyticsService::LogEvent("Select_Item", {{"CardBack", id}}); }
    static void OnBought(int id)
    {
        // Requested for each purchase, while the event below depends on CountsForAnalytics.
        core.Create<RequestAchievment>(16);
        if (Catalogue::CountsForAnalytics())
            AnalyticsService::LogEvent("P_CardBack", {{"CardBack", id}});
    }
};

/// The card back of the Christmas achievement brings six stickers with it.
void UnlockAch80System(CoreEntity request)
{
    // Card back 98 is the catalogue entry that belongs to achievement 80. The loop includes both
    // ends, 294 and 299.
    if (request.Get<UnlockCardBack>().id == 98)
        for (int sticker = 294; sticker <= 299; ++sticker)
            Catalogue::Grant(ItemKind::Sticker, sticker);
}

struct CardBackFeature : CatalogueFeature<CardBackCatalogue> {
    CardBackFeature() : CatalogueFeature("CardBackFeature")
    {
        AddWearing();
        AddBuying();
        React<Added<UnlockCardBack>, UnlockAch80System>();
        AddOwning();
    }
};

const AllFeature::Place<CardBackFeature> place;

} // namespace
