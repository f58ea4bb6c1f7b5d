/*
 * Restores the purchase total and the player's country from preferences at start, creates the
 * products, and saves both components again when they are added. When the title data arrives, its
 * records go to the matching shelves, and the membership for coins goes on sale if its settings
 * are usable. The products must exist by then, because records for products that aren't on a shelf
 * are skipped.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"

static constexpr auto totalKey = "TotalPurchases";
static constexpr auto userIpKey = "UserIp";

static void LoadTotalPurchaseSystem()
{
    core.Replace<TotalShopPurchasesInIRT>(Preferences::Int(totalKey));
}

static void SaveTotalPurchasesSystem()
{
    Preferences::Set(totalKey, core.Get<TotalShopPurchasesInIRT>().value);
}

static void LoadUserIpSystem()
{
    // The default has three parts, so a first start gives "UNK" for each field. Stored text with
    // fewer parts leaves `UserIp` unset.
    const auto parts = Preferences::Text(userIpKey, "UNK{UNK{UNK").split('{');
    if (parts.size() >= 3)
        core.Replace<UserIp>(parts[0], parts[1], parts[2]);
}

static void SaveUserIpSystem()
{
    const auto& user = core.Get<UserIp>();
    // The order and the separator must match those in `LoadUserIpSystem`.
    Preferences::Set(userIpKey, user.Ip + '{' + user.Country + '{' + user.ShortCode);
}

static void ReadCataloguesSystem(CoreEntity backend)
{
    using enum ShopShelf;
    static const std::pair<const char*, ShopShelf> catalogues[] = {{"CreditShopProducts", Credit}, {"PlusShopProducts", Plus},
        {"GiftShopProducts", Gifts}, {"GemGiftShopProducts", GemGifts}, {"GemShopProducts", Gem}, {"Bp2ShopProducts", BattlePass}};
    const auto& title = backend.Get<TitleData>().value;
    for (const auto& [key, shelf] : catalogues)
        ShopCatalogue::ApplyRecords(shelf, title.value(key));
    const auto price = WholeNumber(title.value("PlusWithCreditPrice"));
    const auto days = WholeNumber(title.value("PlusWithCreditDays"));
    // An empty optional compares less than any number, so a missing or unreadable setting fails
    // this test too.
    if (price > 0 && days > 0)
        ShopCatalogue::SellPlusForCoins(*price, *days);
}

/// Creates the products and updates them from the back end's settings (`TitleData`). Also stores the player's total purchases and country.
/// The country can determine the currency of prices.
struct ShopFeature : Feature {
    ShopFeature() : Feature("ShopFeature")
    {
        AtStart<LoadTotalPurchaseSystem>();
        React<Added<TotalShopPurchasesInIRT>, SaveTotalPurchasesSystem>();
        AtStart<LoadUserIpSystem>();
        React<Added<UserIp>, SaveUserIpSystem>();
        AtStart<ShopCatalogue::CreateProducts>();
        React<Added<TitleData>, ReadCataloguesSystem>(Holding<TitleData, Backend>);
    }
};

static const AllFeature::Registration<ShopFeature> registration;
