/*
 * Feeds the Plus membership screens from the components and the shop catalogue. `PlusAccountView`
 * reads its values afresh on each call and emits `changed` when a component behind them changes.
 * `ResubView` keeps a flag for a membership that ends soon, shows discounted offers beside the
 * usual price, and passes a purchase on to `ZarinpalShop`.
 */
#include "Features/Economy/PlusMembershipFeature/PlusAccountView.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Table/AutoCollectFeature/Components.h"

static constexpr auto neverShowKey = "ResubNeverShow";
static const QList<int> resubMonths = {1, 3, 12};

void PlusAccountView::Start()
{
    Listen<Added<PlusAccount>, Removed<PlusAccount>, Added<PlusMembershipExpirationTime>, Added<InternetAvailable>,
        Removed<InternetAvailable>, Added<AutoCollectMode>, Removed<AutoCollectMode>>(core, [this] { emit changed(); });
    emit changed();
}

bool PlusAccountView::IsMember()
{
    return core.Is<PlusAccount>();
}

int PlusAccountView::DaysLeft()
{
    const auto* membership = core.Find<PlusMembershipExpirationTime>();
    // Gives 0 without an expiration date and after it has passed.
    return membership ? std::max(0, membership->ExpirationDate.DaysBetween(VlDateTime::Now())) : 0;
}

bool PlusAccountView::IsOffline()
{
    return !core.Is<InternetAvailable>();
}

bool PlusAccountView::IsRobotOn()
{
    return core.Is<AutoCollectMode>();
}

void ResubView::Start()
{
    Listen<Added<PleaseBuyPlusAccount>>(core, [] { Windows::Open("please-buy-plus"); });
    Listen<Added<PlusMembershipExpirationTime>>(core, [this] { UpdateEndWarning(); });
    Listen<Added<ZarinpalShopProduct>, Added<UserIp>>(core, [this] { ShowOffers(); });
    // The components may have been added before the listeners existed, so both parts are filled
    // once now.
    UpdateEndWarning();
    ShowOffers();
}

void ResubView::UpdateEndWarning()
{
    constexpr int daysOfWarning = 6;
    const auto days = PlusAccountView::DaysLeft();
    const auto wasEndingSoon = _isEndingSoon;
    // Day 0 is outside the range, so an expired membership gives no warning.
    _isEndingSoon = days >= 1 && days <= daysOfWarning;
    // Only a warning that has just ended closes the window, for example when a renewal moves 3
    // days to 33.
    if (wasEndingSoon && !_isEndingSoon)
        Windows::Close("resubscribe");
    emit changed();
}

void ResubView::ShowOffers()
{
    QList<QVariantMap> rows;
    for (int period = 0; period < resubMonths.size(); ++period) {
        // The lists run in step: period 1 stands for 3 months, the second Plus product and the
        // second discounted product.
        const auto* usualOffer = ShopCatalogue::FindProduct(ShopCatalogue::FirstPlusProduct + period);
        if (!usualOffer)
            continue;
        // A copy, so rounding the price for the tile leaves the catalogue as it is. 123'456
        // becomes 123'400.
        auto discountedOffer = *ShopCatalogue::FindProduct(ShopCatalogue::FirstResubProduct + period);
        const auto roundedPrice = discountedOffer.PriceTooman / 100 * 100;
        discountedOffer.PriceTooman = roundedPrice;
        auto tile = MarketsView::TileFor(discountedOffer);
        tile.insert({{"months", resubMonths[period]}, {"usualPrice", MarketsView::TileFor(*usualOffer)["price"]}});
        rows.append(tile);
    }
    _offers.Show(rows);
}

void ResubView::BuyResub(int months)
{
    // An unlisted number of months gives -1 and is ignored, while 12 gives period 2.
    const auto period = static_cast<int>(resubMonths.indexOf(months));
    if (period >= 0)
        ZarinpalShop::OnProductClicked(ShopCatalogue::FirstResubProduct + period);
}

bool ResubView::NeverShow()
{
    return Preferences::Has(neverShowKey);
}

void ResubView::OnNeverShowAgainClicked()
{
    // The presence of the key counts, not its text, so switching back has to delete it.
    if (NeverShow())
        Preferences::Delete(neverShowKey);
    else
        Preferences::Set(neverShowKey, "true");
    emit changed();
}
