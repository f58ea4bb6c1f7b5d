#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/ShopFeature/Components.h"

/// The products of the shop: those it starts with, and what the title data makes of them.
namespace ShopCatalogue {

/// The memberships of one, three and twelve months, and the same for returning members.
inline constexpr int FirstPlusProduct = 200;
inline constexpr int FirstResubProduct = 203;
/// A short membership for coins. It is only there while the title data offer it.
inline constexpr int PlusForCoinsProduct = 206;

void CreateProducts();
/// A record that can't be read, or names no product of the shelf, changes nothing.
void ApplyRecords(ShopShelf shelf, const QString& records);
void SellPlusForCoins(int price, int days);

/// Null for an unknown id.
const ZarinpalShopProduct* FindProduct(int id);
std::vector<ZarinpalShopProduct> ProductsOn(ShopShelf shelf);

/// Whether prices are in toman. Otherwise they are in dollars.
bool ArePricesInToman();
Words PriceText(int toman, float dollars);
/// In its shortest form, with a point whatever the locale.
QString DollarsText(float price);

} // namespace ShopCatalogue
