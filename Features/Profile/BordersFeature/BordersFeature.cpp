/*
 * Plugs borders into the shared catalogue logic: `BordersCatalogue` names the components,
 * preference keys and callbacks, and `CatalogueFeature` is built from them. The constructor then
 * adds wearing, buying and owning.
 */
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

struct BordersCatalogue {
    using Item = Borders;
    using Worn = MyBorders;
    using Window = OpenBordersPurchaseWindow;
    using Approved = PurchaseBordersApproved;
    using Declined = PurchaseBordersDeclined;
    using Unlock = UnlockBorders;

    static constexpr auto Kind = ItemKind::Border;
    static constexpr auto OwnedKey = PrefsKeys::GetOwnedBorderssKey;
    static constexpr auto WornKey = PrefsKeys::GetMyBordersKey;

    // Id 0 stands for the frame of the player's league, so a border needn't be owned at first.
    static int FirstWorn() { return 0; }
    static void OnWorn(int id) { AnalyticsService::LogEvent("Select_Item", {{"Border", id}}); }
    static void OnUnlocking(int id) { DebugService::Log("Unlocking border: " + QString::number(id)); }
    static void OnBought(int id)
    {
        // Purchases are logged only under this condition, whereas `OnWorn` logs every call.
        if (Catalogue::CountsForAnalytics())
            AnalyticsService::LogEvent("P_Border", {{"Border", id}});
    }
};

struct BordersFeature : CatalogueFeature<BordersCatalogue> {
    BordersFeature() : CatalogueFeature("BordersFeature")
    {
        AddWearing();
        AddBuying();
        AddOwning();
    }
};

// Nothing refers to this object. Its construction at startup is what adds the feature.
const AllFeature::Place<BordersFeature> place;

} // namespace
