#pragma once

#include <QString>

/// Sells products for coins and gems. Products priced in real money are given away, because payments aren't implemented.
namespace ZarinpalShop {

inline constexpr int CurrentBundleProduct = 12000;

/// The product that adds 50 places to the friends list, and its prices.
inline constexpr int FriendSlots = 1000, FriendSlotsToman = 14'900;
inline constexpr double FriendSlotsDollars = 1.99;

/// Starts the purchase of a product. To support real-money payments, start them here.
void OnProductClicked(int id);
void OnPaymentConfirmed();
void OnPaymentDeclined();

/// Gives the player the product. `currency` is "GIAP" for dollars, "CIAP" for gems or coins, and anything else for rials.
void IncreasePlayerGoods(int id, const QString& currency);
/// Gives the player a product that the back end awards them in their user data, such as a weekly prize. Does nothing if `productID` isn't
/// a number.
void OnGeneralPurchaseSucceed(const QString& productID, const QString& currency);

} // namespace ZarinpalShop
