#include "Features/Progress/BoosterFeature/BoostView.h"

#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Platform/Chance.h"

void BoostView::Start()
{
    Listen<Added<BoosteProductsPrice>>(core, [this] { ShowProducts(); });
    Listen<Added<BoostedAccount>, Removed<BoostedAccount>>(core, [this] { emit changed(); });
    Listen<Added<BoostExtended>>(core, Announce);
    Listen<Added<BoostBonusHappened>>(core, [this](CoreEntity notice) { ShowNotice(notice.Get<BoostBonusHappened>()); });
    ShowProducts();
}

void BoostView::ShowProducts()
{
    const auto prices = core.Has<BoosteProductsPrice>() ? core.Get<BoosteProductsPrice>() : BoosteProductsPrice{};
    const auto product = [](int days, int price, int discount) {
        return QVariantMap{{"id", days}, {"price", core.Has<BoosteProductsPrice>() ? QString::number(price) : "?"}, {"discount", discount}};
    };
    _products.Show(
        {product(1, prices.Boost_1day_Price, prices.Boost_1day_Discount), product(7, prices.Boost_7day_Price, prices.Boost_7day_Discount),
            product(30, prices.Boost_30day_Price, prices.Boost_30day_Discount)});
}

int BoostView::DaysLeft()
{
    return core.Has<BoostedAccount>() ? core.Get<BoostedAccount>().TotalDays + 1 : 0;
}

void BoostView::Announce()
{
    if (core.Count<PurchaseSuccessful>() > 0) {
        Windows::Close("bonuses");
        Windows::Open("boost-active");
    } else if (!core.Is<BoostedDailyRewardAvailable>()) {
        // Days that come with the envelope of the daily reward are shown there.
        Windows::OpenWhenMenuIsFree("boost-active");
    }
}

void BoostView::OnMenuBoostedAccountSignClicked()
{
    Say(Words{"بسته تقویتی فعال %1 روز", "Active Boosted Account: %1 days", "حساب معزز نشط: %1 يومًا"}.Arg(DaysLeft()), {.Seconds = 4});
}

void BoostView::ShowNotice(BoostBonusHappened bonus)
{
    static const Words texts[] = {
        {"+%1 سکه تقویتی!", "+%1 Coins (Boost)!", "+%1 Coins (Boost)!"},
        {"+%1 ارتقا سطح تقویتی!", "+%1 XP Points (Boost)!", "+%1 XP Points (Boost)!"},
        {"+%1 امتیاز لیگ تقویتی!", "+%1 Rank Points (Boost)!", "+%1 Rank Points (Boost)!"},
    };
    const auto type = static_cast<int>(bonus.Type);
    _shownNotices[bonus.Type] = {{"id", type}, {"words", texts[type].Arg(bonus.BonusValue).ToVariant()}};
    _notices.Show(_shownNotices.values());
    emit bonusAdded();
}

void BoostView::ForgetNotices()
{
    _shownNotices.clear();
    _notices.Show({});
}

void BoostView::OnTestBoostedHappenedClicked()
{
    core.Create<BoostBonusHappened>(static_cast<BoostBonusType>(Chance::Source().bounded(3)), 100);
}
