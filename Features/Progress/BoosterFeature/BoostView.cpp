/*
 * Shows the boost products, the days left and the notices about boosts and their bonuses. The
 * boost itself lives in components: `Start` subscribes to them, and each event refreshes the part
 * that it concerns. The notices are kept here, one per bonus type, until `ForgetNotices` clears
 * them.
 */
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
    Listen<Added<BoostExtended>>(core, AnnounceBoost);
    Listen<Added<BoostBonusHappened>>(core, [this](CoreEntity notice) { ShowNotice(notice.Get<BoostBonusHappened>()); });
    // Fills the list at once, with the prices if they are already known and with question marks
    // until then.
    ShowProducts();
}

void BoostView::ShowProducts()
{
    const auto arePricesKnown = core.Has<BoosteProductsPrice>();
    const auto prices = arePricesKnown ? core.Get<BoosteProductsPrice>() : BoosteProductsPrice{};
    const auto product = [arePricesKnown](int days, int price, int discount) {
        return QVariantMap{{"id", days}, {"price", arePricesKnown ? QString::number(price) : "?"}, {"discount", discount}};
    };
    _products.Show(
        {product(1, prices.Boost_1day_Price, prices.Boost_1day_Discount), product(7, prices.Boost_7day_Price, prices.Boost_7day_Discount),
            product(30, prices.Boost_30day_Price, prices.Boost_30day_Discount)});
}

int BoostView::DaysLeft()
{
    // `TotalDays` leaves out today, so a total of 0 still shows as 1 day.
    constexpr int restOfToday = 1;
    return core.Has<BoostedAccount>() ? core.Get<BoostedAccount>().TotalDays + restOfToday : 0;
}

void BoostView::AnnounceBoost()
{
    const auto wasBought = core.Count<PurchaseSuccessful>() > 0;
    // The envelope shows its boost days itself, so a boost given while the player has one opens no
    // window of its own.
    const auto isShownInRewardEnvelope = core.Is<BoostedDailyRewardAvailable>();
    if (wasBought) {
        Windows::Close("bonuses");
        Windows::Open("boost-active");
    } else if (!isShownInRewardEnvelope) {
        Windows::OpenWhenMenuIsFree("boost-active");
    }
}

void BoostView::OnMenuBoostedAccountSignClicked()
{
    Say(Words{"بسته تقویتی فعال %1 روز", "Active Boosted Account: %1 days", "حساب معزز نشط: %1 يومًا"}.Arg(DaysLeft()), {.Seconds = 4});
}

void BoostView::ShowNotice(BoostBonusHappened bonus)
{
    static const QMap<BoostBonusType, Words> texts{
        {BoostBonusType::Credit, {"+%1 سکه تقویتی!", "+%1 Coins (Boost)!", "+%1 Coins (Boost)!"}},
        {BoostBonusType::Xp, {"+%1 ارتقا سطح تقویتی!", "+%1 XP Points (Boost)!", "+%1 XP Points (Boost)!"}},
        {BoostBonusType::Rank, {"+%1 امتیاز لیگ تقویتی!", "+%1 Rank Points (Boost)!", "+%1 Rank Points (Boost)!"}},
    };
    const auto id = static_cast<int>(bonus.Type);
    // A second bonus of the same type overwrites the first, so +10 and then +20 coins show as +20
    // and aren't added up.
    _noticesByType[bonus.Type] = {{"id", id}, {"words", texts[bonus.Type].Arg(bonus.BonusValue).ToVariant()}};
    _notices.Show(_noticesByType.values());
    emit bonusAdded();
}

void BoostView::ForgetNotices()
{
    _noticesByType.clear();
    _notices.Show({});
}

void BoostView::OnTestBoostedHappenedClicked()
{
    const auto anyType = static_cast<BoostBonusType>(Chance::Generator().bounded(3));
    // Takes the same path as a real bonus, through the listener in `Start`.
    core.Create<BoostBonusHappened>(anyType, 100);
}
