#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/ShopFeature/Components.h"

/// The products in the shop. The title data (the back end's settings for all players) can change their prices and contents.
namespace ShopCatalogue {

/// The product ids of one-month memberships. After each of them, the next two ids are for three and twelve months. The `Resub` products
/// are discounted renewals for members whose membership ends soon.
inline constexpr int FirstPlusProduct = 200;
inline constexpr int FirstResubProduct = 203;
/// A membership sold for coins. Created when the back end's settings (`TitleData`) contain its price and length.
inline constexpr int PlusForCoinsProduct = 206;

void CreateProducts();
/// Updates a shelf's products with records from the title data (the back end's settings for all players). Skips a record if it is invalid
/// or its product isn't on the shelf.
void ApplyRecords(ShopShelf shelf, const QString& records);
void SellPlusForCoins(int price, int days);

/// Returns the product, or null if the id is unknown.
const ZarinpalShopProduct* FindProduct(int id);
std::vector<ZarinpalShopProduct> ProductsOn(ShopShelf shelf);

/// Returns whether prices are in toman. Otherwise they are in dollars.
bool ArePricesInToman();
Words PriceText(int toman, float dollars);
/// Returns the price without trailing zeros, and with a decimal point in every locale.
QString DollarsText(float price);

} // namespace ShopCatalogue
