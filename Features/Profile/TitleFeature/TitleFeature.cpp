/*
 * Sells and equips titles by giving the generic CatalogueFeature the components, preference keys
 * and hooks of this kind of item. The constructor then adds the shared systems for wearing, buying
 * and owning, and a static object places the feature in AllFeature.
 */
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
#include "Features/Profile/TitleFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

struct TitleCatalogue {
    using Item = Title;
    using Worn = MyTitle;
    using Window = OpenTitlePurchaseWindow;
    using Approved = PurchaseTitleApproved;
    using Declined = PurchaseTitleDeclined;
    using Unlock = UnlockTitle;

    static constexpr auto Kind = ItemKind::Title;
    static constexpr auto OwnedKey = PrefsKeys::GetOwnedTitlesKey;
    static constexpr auto WornKey = PrefsKeys::GetMyTitleKey;

    // Has to be an Id that TitleService marks as Default, as 1000 is.
    static int FirstWorn() { return 1000; }
    static void OnWorn(int id) { AnalyticsService::LogEvent("Select_Item", {{"Title", id}}); }
    static void OnBought(int) { }
};

struct TitleFeature : CatalogueFeature<TitleCatalogue> {
    TitleFeature() : CatalogueFeature("TitleFeature")
    {
        AddWearing();
        AddBuying();
        AddOwning();
    }
};

const AllFeature::Place<TitleFeature> place;

} // namespace
