/*
 * Turns shop data into what the QML shop shows: the tiles of the current tab, the payment question
 * and the received amounts. `Start` subscribes to the changes in `core` that refresh this state.
 * Tab clicks set `CurrentPanel`, from which `ShowTiles` picks the shelves to list. A tab requested
 * outside the main menu waits in `_tabToOpenOnMenu` until `OnMainMenu` appears. Values are set and
 * signalled before a window opens, so that it shows current ones.
 */
#include "Features/Economy/ShopFeature/MarketsView.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"

#include <QLocale>

#include <map>

static Words WithThousandsSeparators(int number)
{
    return Words::Untranslated(QLocale(QLocale::English).toString(number));
}

// The main amount on a tile: the number of gifts, the coins (10000 becomes "10,000"), or otherwise
// the gems. A Plus tile therefore shows its gems here, and its days separately.
static Words ContentsOf(const ZarinpalShopProduct& product)
{
    if (product.Type() == ProductTypes::PlusGift)
        return Words{"%1 بسته هديه", "%1 gift packages", "%1 حزمة هدايا"}.Arg(product.NumberOfGiftsToGive);
    if (product.IsSoldForGems())
        return WithThousandsSeparators(product.CreditToGive);
    return Words::Untranslated(QString::number(product.GemToGive));
}

static QString PackPictureOf(const ZarinpalShopProduct& product)
{
    // Indexed by `ShopShelf`, so the order must match that enum. For example, product 103 is on
    // shelf `Credit` with size 3, which gives "pack-coins-3.svg".
    static const QStringList names = {"coins", "plus", "gifts", "gem-gifts", "gems"};
    return QString("qrc:/Assets/Shop/pack-%1-%2.svg").arg(names.value(static_cast<int>(product.Shelf))).arg(product.Size);
}

static Words DaysOf(const ZarinpalShopProduct& product)
{
    return Words{"%1 روز", "%1 days", "%1 يوما"}.Arg(product.PlusDurationInDays);
}

static Words PriceOf(const ZarinpalShopProduct& product)
{
    if (product.IsSoldForGems())
        return Words::Untranslated(QString::number(product.PriceInGems()));
    return ShopCatalogue::PriceText(product.PriceTooman, product.PriceUSD);
}

static QString SignOf(const ZarinpalShopProduct& product)
{
    if (product.IsSoldForGems())
        return "coin";
    return product.GemToGive != 0 ? "gem" : "";
}

QVariantMap MarketsView::TileFor(const ZarinpalShopProduct& product)
{
    const auto isForGems = product.IsSoldForGems();
    // The QML tiles look values up by these keys. `days` is an invalid variant for products
    // without a membership, and `discount` stays 0 unless `DiscountSign` is set, even if the
    // product has a `DiscountPercent`.
    return {
        {"id", product.Id},
        {"picture", PackPictureOf(product)},
        {"sign", SignOf(product)},
        {"amount", ContentsOf(product).ToVariant()},
        {"days", product.PlusDurationInDays != 0 ? DaysOf(product).ToVariant() : QVariant()},
        {"price", PriceOf(product).ToVariant()},
        {"isForGems", isForGems},
        {"isInDollars", !isForGems && !ShopCatalogue::ArePricesInToman()},
        {"discount", product.DiscountSign ? product.DiscountPercent : 0},
        {"isSuggested", product.IsSuggested},
    };
}

void MarketsView::Start()
{
    // `UserIp` matters here because the player's country decides whether prices are in toman or
    // dollars. The request below, made when the internet becomes available, leads back to this
    // listener.
    Listen<Added<ZarinpalShopProduct>, Added<UserIp>>(core, [this] { ShowTiles(); });
    Listen<Added<TitleData>, Added<MyCurrentGiftsStock>>(core, [this] { emit changed(); });
    Listen<Added<PurchaseSuccessful>>(core, [this](CoreEntity purchase) { OnPurchaseSuccessful(purchase.Get<PurchaseSuccessful>().Id); });
    Listen<Added<BuyCoinsAreYouSure>, Removed<BuyCoinsAreYouSure>>(core, [this] { UpdatePaymentQuestion(); });
    Listen<Added<OnMainMenu>>(core, [this] { OpenRequestedTab(); });
    const auto fetchCountryForPrices = [] { MarketsService::instance().GetJsonData(); };
    Listen<Added<InternetAvailable>>(core, fetchCountryForPrices);
    // Shows products that were created before the listeners existed.
    ShowTiles();
}

bool MarketsView::IsLoading() const
{
    // Either source is enough: the title data, or an alternative back end that is up.
    return !core.Holder<Backend>().Has<TitleData>() && !BackendService::IsAlternativeUp();
}

QVariantMap MarketsView::PlusForCoins()
{
    const auto* product = ShopCatalogue::FindProduct(ShopCatalogue::PlusForCoinsProduct);
    if (!product)
        return {};
    return {{"id", product->Id}, {"days", DaysOf(*product).ToVariant()}, {"price", WithThousandsSeparators(product->PriceInCoins).English}};
}

void MarketsView::OnShopClicked()
{
    OpenShopOrSayWhyNot();
}

bool MarketsView::OpenShopOrSayWhyNot()
{
    _secondTapBlock = LoadingHold::BlockSecondTap();
    if (!BackendService::HasAnyLogin()) {
        SayNotLoggedIn();
        return false;
    }
    // The product listener refreshes only the tiles, so this signal makes QML read `plusForCoins`
    // again, as well as `isLoading`, which also depends on the alternative back end.
    emit changed();
    Windows::Open("shop");
    return true;
}

void MarketsView::OnShopPanelsClicked(int panelNo)
{
    // Tabs from `ComingSoon` upwards have no entry in `shelvesOfTab`, so `at` in `ShowTiles` would
    // throw. Returning here also keeps the current tab selected.
    if (panelNo >= ComingSoon)
        return SayComingSoon();
    CurrentPanel = panelNo;
    ShowTiles();
    emit currentPanelChanged();
}

void MarketsView::OpenTabAfterMatch(int panelNo)
{
    // A later request replaces an earlier one, so only the last requested tab opens.
    _tabToOpenOnMenu = panelNo;
    Windows::Close("not-enough-coins");
    Windows::Close("please-buy-plus");
    Say({"فروشگاه بعد از این بازی باز می‌شود.", "The shop opens after this match.",
        "سيفتح المتجر بعد هذه المباراة."});
}

void MarketsView::OpenRequestedTab()
{
    // Cleared before the tab opens, so that each request is served once. If `OpenTab` postpones
    // the tab again, the newly stored value isn't lost.
    const auto tab = std::exchange(_tabToOpenOnMenu, {});
    if (tab)
        OpenTab(*tab);
}

static void ClosePanelsAbovePages()
{
    // Panels from both lists are checked, because `IsUp` decides and not the list. The sum is a
    // new list, so the loop doesn't depend on the originals staying unchanged while panels close.
    const auto allPanels = PanelsManager::instance().OpenPanels + PanelsManager::instance().ClosedPanels;
    for (auto* panel : allPanels) {
        const auto isAbovePages = panel->IsUp() && panel->Layer > MyCustomPanel::Layers::Pages;
        if (isAbovePages && panel->ClickBlackImageToClose)
            panel->ClosePanelWithoutShowingAds();
    }
}

void MarketsView::OpenTab(int panelNo)
{
    if (!core.Is<OnMainMenu>())
        return OpenTabAfterMatch(panelNo);
    // Without a login, this stops before the tab changes or other windows close, so the player
    // stays where they were.
    const auto isShopOpen = OpenShopOrSayWhyNot();
    if (!isShopOpen)
        return;
    OnShopPanelsClicked(panelNo);
    ClosePanelsAbovePages();
}

void MarketsView::ShowTiles()
{
    // Needs an entry for each tab that can become `CurrentPanel`, even an empty one such as
    // `Boosts`. `Gifts` joins two shelves, and lists them in this order.
    static const std::map<int, std::vector<ShopShelf>> shelvesOfTab = {{Coins, {ShopShelf::Credit}}, {Plus, {ShopShelf::Plus}},
        {Gems, {ShopShelf::Gem}}, {Gifts, {ShopShelf::Gifts, ShopShelf::GemGifts}}, {Boosts, {}}};
    QList<QVariantMap> rows;
    for (const auto shelf : shelvesOfTab.at(CurrentPanel))
        for (const auto& product : ShopCatalogue::ProductsOn(shelf)) {
            // Renewal offers are on the same shelf as normal memberships and differ only by id. A
            // new Plus product with an id from `FirstResubProduct` upwards would be hidden here
            // too.
            const auto isForReturningMembers = shelf == ShopShelf::Plus && product.Id >= ShopCatalogue::FirstResubProduct;
            if (!isForReturningMembers)
                rows.append(TileFor(product));
        }
    _tiles.Show(rows);
}

void MarketsView::UpdatePaymentQuestion()
{
    // Runs when the payment is added and when it is removed, so its presence decides between
    // opening and closing the window.
    const auto* payment = core.Find<BuyCoinsAreYouSure>();
    if (!payment)
        return Windows::Close("pay-gems");
    const Words gemQuestion{
        "از پرداخت: %1 تعداد الماس اطمینان دارید؟", "Are you sure you want to pay %1 gems?", "هل أنت متأكد من دفع %1 ماسة؟"};
    const Words coinQuestion{"از پرداخت %1 سکه اطمینان دارید؟", "Are you sure you want to pay %1 coins?", "هل أنت متأكد من دفع %1 عملة؟"};
    // Coins take precedence if both amounts are set. A payment of 5000 coins asks about "5,000
    // coins", while gem amounts have no separators.
    Question = payment->Coins > 0 ? coinQuestion.Arg(WithThousandsSeparators(payment->Coins)) : gemQuestion.Arg(payment->Gems);
    emit changed();
    Windows::Open("pay-gems");
}

void MarketsView::OnPurchaseSuccessful(int id)
{
    // An unknown id opens no window, but the celebration below still runs. Product 200 opens two
    // windows, for 500 gems and 30 days, and skips the coins because their amount is 0.
    if (const auto* tile = ShopCatalogue::FindProduct(id)) {
        ShowReceived("gems-received", tile->GemToGive);
        ShowReceived("plus-received", tile->PlusDurationInDays);
        ShowReceived("coins-received", tile->CreditToGive);
    }
    ParticleService::Celebrate();
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
}

void MarketsView::VideoReward(int value)
{
    ShowReceived("coins-received", value);
    ParticleService::Celebrate();
}

void MarketsView::ShowReceived(const QString& window, int amount)
{
    if (amount == 0)
        return;
    // Each window has its own key, so one purchase can fill several windows without overwriting
    // their amounts.
    _received[window] = amount;
    emit changed();
    Windows::OpenUrgently(window);
}
