#pragma once

#include <QString>

/// Hands out products. The game takes no payments: what is priced in money is granted on a tap.
namespace ZarinpalShop {

inline constexpr int CurrentBundleProduct = 12000;

/// Places for 50 more friends.
inline constexpr int FriendSlots = 1000, FriendSlotsToman = 14'900;
inline constexpr double FriendSlotsDollars = 1.99;

/// The player wants this product. All that has a price comes through here, so a step of payment belongs here.
void OnProductClicked(int id);
/// The answers to the question whether to pay gems or coins for the product.
void OnPaymentConfirmed();
void OnPaymentDeclined();

/// `currency` is "GIAP" for dollars, "CIAP" for gems or coins, and anything else for rials.
void IncreasePlayerGoods(int id, const QString& currency);
/// The same for an id in decimal digits. Any other text grants nothing.
void OnGeneralPurchaseSucceed(const QString& productID, const QString& currency);

} // namespace ZarinpalShop
