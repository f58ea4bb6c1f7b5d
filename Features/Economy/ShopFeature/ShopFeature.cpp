#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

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
    const auto parts = Preferences::Text(userIpKey, "UNK{UNK{UNK").split('{');
    if (parts.size() >= 3)
        core.Replace<UserIp>(parts[0], parts[1], parts[2]);
}

static void SaveUserIpSystem()
{
    const auto& user = core.Get<UserIp>();
    Preferences::Set(userIpKey, user.Ip + '{' + user.Country + '{' + user.ShortCode);
}

static void CreateBuyPlusWithCreditPriceWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto& titleData = backend.Get<TitleData>().value;
    if (const auto price = WholeNumber(titleData.value("PlusWithCreditPrice")))
        core.Replace<BuyPlusWithCreditPrice>(*price);
    if (const auto days = WholeNumber(titleData.value("PlusWithCreditDays")))
        core.Replace<BuyPlusWithCreditPlusDays>(*days);
}

template <class Catalogue, ShopShelf Shelf>
static void ApplyCatalogueSystem()
{
    const auto& [records] = core.Get<Catalogue>();
    ShopCatalogue::Apply(Shelf, records);
}

/// The products of the shop, what was spent there, and the country that decides on the currency.
struct ShopFeature : Feature {
    ShopFeature() : Feature("ShopFeature")
    {
        AtStart<LoadTotalPurchaseSystem>();
        React<Added<TotalShopPurchasesInIRT>, SaveTotalPurchasesSystem>();
        AtStart<LoadUserIpSystem>();
        React<Added<UserIp>, SaveUserIpSystem>();
        React<Added<TitleData>, CreateBuyPlusWithCreditPriceWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);

        AtStart<ShopCatalogue::CreateProducts>();
        React<Added<PlayfabCreditShopData>, ApplyCatalogueSystem<PlayfabCreditShopData, ShopShelf::Credit>>();
        React<Added<PlayfabPlusShopData>, ApplyCatalogueSystem<PlayfabPlusShopData, ShopShelf::Plus>>();
        React<Added<PlayfabGiftShopData>, ApplyCatalogueSystem<PlayfabGiftShopData, ShopShelf::Gifts>>();
        React<Added<PlayfabGemGiftShopData>, ApplyCatalogueSystem<PlayfabGemGiftShopData, ShopShelf::GemGifts>>();
        React<Added<PlayfabGemShopData>, ApplyCatalogueSystem<PlayfabGemShopData, ShopShelf::Gem>>();
        React<Added<BP2PlayfabShopData>, ApplyCatalogueSystem<BP2PlayfabShopData, ShopShelf::BattlePass>>();
    }
};

static const AllFeature::Place<ShopFeature> place;
