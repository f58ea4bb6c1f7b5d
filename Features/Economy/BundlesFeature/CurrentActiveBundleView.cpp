/*
 * Keeps the bundle window and the payment question in step with the core's components. Start
 * registers three listeners: video progress refreshes the display and starts the countdown, a
 * payment request opens the question, and an unlock closes it and celebrates. Payment clicks go
 * the other way, to BundlesService, and the view reacts when a component is added. ShowBundle
 * prepares the price texts, so it has to run before a payment is asked about.
 */
#include "Features/Economy/BundlesFeature/CurrentActiveBundleView.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"

#include <QLocale>

#include <cmath>

static QString WithThousandsSeparators(int number)
{
    // The fixed English locale turns 200000 into "200,000" whatever the language of the device.
    return QLocale(QLocale::English).toString(number);
}

void CurrentActiveBundleView::Start()
{
    Listen<Added<BundleVideoProgress>>(core, [this] {
        ShowBundle();
        _countdown = CountDownToNextVideo();
    });
    Listen<Added<RequestBundleUnlocked>>(core, [this] { AskToConfirmPayment(); });
    Listen<Added<BundleUnlocked>>(core, [this](CoreEntity bundle) { OnUnlocked(bundle.Get<BundleUnlocked>().UnlockType); });
}

void CurrentActiveBundleView::ShowBundle()
{
    // CurrentBundle() is null when there is no bundle, so ShowBundle may run only while there is a
    // current one.
    const auto& package = *BundlesService::CurrentBundle();
    HasBundle = true;
    IsUnlocked = BundlesService::IsCurrentBundleUnlocked();
    VideosWatched = ValueOf<BundleVideoProgress>(core.Holder<CurrentActiveBundle>());
    VideosNeeded = package.VideoProgressCap;
    SetTexts(package);
    ShowItems(package);
    emit changed();
}

// Builds one row per item, then one for the coins and one for the gems. A row's id is its
// position, read before the append: with two items, the coins get id 2 and the gems id 3.
void CurrentActiveBundleView::ShowItems(const BundlePackage& package)
{
    QList<QVariantMap> rows;
    const auto addRow = [&](const QUrl& picture, const Words& name) {
        rows.append({{"id", rows.size()}, {"picture", picture}, {"name", name.ToVariant()}});
    };
    for (const auto& [kind, id] : package.Items) {
        // Find returns null for an unknown id, so each pair in Items must name an existing
        // catalogue entry.
        const auto& item = *Catalogue::Find(kind, id);
        if (kind == ItemKind::Title)
            addRow(QUrl("qrc:/Assets/BattlePass/reward-title.svg"), item.Name);
        else
            addRow(item.MyImage, Catalogue::NameOf(kind));
    }
    addRow(QUrl("qrc:/Assets/Shop/pack-coins-2.svg"), Words::Untranslated(WithThousandsSeparators(package.Coins)));
    addRow(QUrl("qrc:/Assets/Shop/pack-gems-1.svg"), Words::Untranslated(WithThousandsSeparators(package.Gems)));
    _items.Show(rows);
}

void CurrentActiveBundleView::SetTexts(const BundlePackage& package)
{
    const auto dollars = ShopCatalogue::DollarsText(package.USDPrice) + " USD$";
    const auto daysLeft = std::max(0, BundlesService::EndOfSale(package).DaysBetween(VlDateTime::Now()));
    Name = package.Name;
    ExpirationText
        = Words{"زمان محدود: %1 روز مانده!", "Available for a limited time: %1 days left!", "متاح لفترة محدودة: %1 ايام متبقية!"}.Arg(
            daysLeft);
    // Ten rials make one toman, so 690000 becomes 69000. Only the Persian text uses it; the other
    // two show dollars.
    const auto toman = package.IRRPrice / 10;
    PriceText_RealMoney = {QString::number(toman) + " تومان", dollars, dollars};
    PriceText_Coin = WithThousandsSeparators(package.CoinPrice);
    PriceText_Gem = WithThousandsSeparators(package.GemPrice);
}

Routine CurrentActiveBundleView::CountDownToNextVideo()
{
    // The body runs at least once, so an old count is reset to 0 even if there is nothing to wait
    // for.
    do {
        // Rounds up, so 61 seconds give 2 minutes and 1 second gives 1. Integer division would
        // give 0 during the last minute and end the loop too early.
        const auto minutes = static_cast<int>(std::ceil(BundlesService::SecondsToNextVideo() / 60.0));
        const auto hasChanged = minutes != MinutesToNextVideo;
        MinutesToNextVideo = minutes;
        if (hasChanged)
            emit changed();
        co_await Seconds(1);
    } while (MinutesToNextVideo > 0);
}

void CurrentActiveBundleView::OnBundlesClickedFromMenu()
{
    Windows::Open("bundle");
    // The key contains the bundle's id too, so the event is sent once for each bundle and not once
    // in total.
    BundlesService::LogOnceWithBundleId("BU_OpenedUnique_%1", "BU_OpenedUnique_%1");
    BundlesService::LogWithBundleId("BU_Opened_%1");
}

void CurrentActiveBundleView::AskWhetherToPay(BundleUnlockType payment)
{
    BundlesService::LogWithBundleId("BU_%1_BuyPanel");
    BundlesService::AskWhetherToPay(payment);
}

void CurrentActiveBundleView::AskToConfirmPayment()
{
    const auto payment = core.Get<RequestBundleUnlocked>().UnlockType;
    // The money price is the starting value; only coins and gems replace it.
    auto price = PriceText_RealMoney;
    if (payment == BundleUnlockType::Coin)
        price = Words{"%1 سکه", "%1 coins", "%1 عملة"}.Arg(PriceText_Coin);
    else if (payment == BundleUnlockType::Gem)
        price = Words{"%1 الماس", "%1 gems", "%1 ماسة"}.Arg(PriceText_Gem);
    Question
        = Words{"این بسته را با %1 می‌خرید؟", "Buy this bundle for %1?", "هل تشتري هذه الحزمة مقابل %1؟"}.Arg(price);
    emit changed();
    Windows::Open("pay-bundle");
}

void CurrentActiveBundleView::OnUnlocked(BundleUnlockType payment)
{
    Windows::Close("pay-bundle");
    // Reads the bundle again so that the window shows it as unlocked.
    ShowBundle();
    if (BundlesService::IsPlusIncludedFor(payment))
        MarketsView::instance().ShowReceived("plus-received", BundlesService::PlusDays);
    ParticleService::instance().Play("Happy");
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
}
