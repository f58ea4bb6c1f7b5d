#include "Features/Economy/BundlesFeature/CurrentActiveBundleView.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"

#include <QLocale>

static QString Grouped(int number)
{
    return QLocale(QLocale::English).toString(number);
}

void CurrentActiveBundleView::Start()
{
    Listen<Added<BundleVideoProgress>>(core, [this] {
        Show();
        _cooldown = FollowCooldown();
    });
    Listen<Added<RequestBundleUnlocked>>(core, [this] { AskWhetherToPay(); });
    Listen<Added<BundleUnlocked>>(core, [this](CoreEntity bundle) { OnUnlocked(bundle.Get<BundleUnlocked>().UnlockType); });
}

void CurrentActiveBundleView::Show()
{
    const auto& package = *BundlesService::Current();
    IsThere = true;
    IsUnlocked = BundlesService::IsUnlocked();
    VideosWatched = ValueOf<BundleVideoProgress>(core.Holder<CurrentActiveBundle>());
    VideosNeeded = package.VideoProgressCap;
    SetTexts(package);
    QList<QVariantMap> rows;
    const auto show = [&](const QUrl& picture, const Words& name) {
        rows.append({{"id", rows.size()}, {"picture", picture}, {"name", name.ToVariant()}});
    };
    for (const auto& [kind, id] : package.Items)
        if (const auto& item = *Catalogue::Find(kind, id); kind == ItemKind::Title)
            show(QUrl("qrc:/Assets/BattlePass/reward-title.svg"), item.Name);
        else
            show(item.MyImage, Catalogue::NameOf(kind));
    show(QUrl("qrc:/Assets/Shop/pack-coins-2.svg"), Words::Untranslated(Grouped(package.Coins)));
    show(QUrl("qrc:/Assets/Shop/pack-gems-1.svg"), Words::Untranslated(Grouped(package.Gems)));
    _items.Show(rows);
    emit changed();
}

void CurrentActiveBundleView::SetTexts(const BundlePackage& package)
{
    const auto dollars = ShopCatalogue::Dollars(package.USDPrice) + " USD$";
    Name = package.Name;
    ExpirationText
        = Words{"زمان محدود: %1 روز مانده!", "Available for a limited time: %1 days left!", "متاح لفترة محدودة: %1 ايام متبقية!"}.Arg(
            std::max(0, BundlesService::EndOf(package).DaysBetween(VlDateTime::Now())));
    PriceText_RealMoney = {QString::number(package.IRRPrice / 10) + " تومان", dollars, dollars};
    PriceText_Coin = Grouped(package.CoinPrice);
    PriceText_Gem = Grouped(package.GemPrice);
}

Routine CurrentActiveBundleView::FollowCooldown()
{
    do {
        const auto minutes = (BundlesService::SecondsToVideo() + 59) / 60;
        if (std::exchange(MinutesToVideo, minutes) != minutes)
            emit changed();
        co_await Seconds(1);
    } while (MinutesToVideo > 0);
}

void CurrentActiveBundleView::OnBundlesClickedFromMenu()
{
    Windows::Open("bundle");
    BundlesService::LogOnce("BU_OpenedUnique_%1", "BU_OpenedUnique_%1");
    BundlesService::LogEvent("BU_Opened_%1");
}

void CurrentActiveBundleView::Request(BundleUnlockType way)
{
    BundlesService::LogEvent("BU_%1_BuyPanel");
    BundlesService::Request(way);
}

void CurrentActiveBundleView::AskWhetherToPay()
{
    const auto way = core.Get<RequestBundleUnlocked>().UnlockType;
    const auto price = way == BundleUnlockType::Coin ? Words{"%1 سکه", "%1 coins", "%1 عملة"}.Arg(PriceText_Coin)
        : way == BundleUnlockType::Gem               ? Words{"%1 الماس", "%1 gems", "%1 ماسة"}.Arg(PriceText_Gem)
                                                     : PriceText_RealMoney;
    Question
        = Words{"این بسته را با %1 می‌خرید؟", "Buy this bundle for %1?", "هل تشتري هذه الحزمة مقابل %1؟"}.Arg(price);
    emit changed();
    Windows::Open("pay-bundle");
}

void CurrentActiveBundleView::OnUnlocked(BundleUnlockType way)
{
    Windows::Close("pay-bundle");
    Show();
    if (BundlesService::BringsPlus(way))
        MarketsView::instance().ShowReceived("plus-received", BundlesService::PlusDays);
    ParticleService::instance().Play("Happy");
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
}
