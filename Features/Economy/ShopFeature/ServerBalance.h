#pragma once

#include "Engine/Answer.h"

#include <QHash>
#include <QString>

/// Payments that the back end confirms. The balance stored there decides whether the player can pay, not the balance on the device.
namespace ServerBalance {

enum class Currency { Credit, Gem };
enum class Refusal { Busy, ReadFailed, TooLittle, WriteFailed };

/// Reads the balance from the back end, subtracts the price, and sends the new balance to both back ends, together with the statistics in
/// `alsoChange`. As soon as one of them accepts the values, `deliver` is called and the local balance is reduced.
///
/// A purchase is atomic: even if the application exits during the purchase, either both the payment and the delivery take effect, or
/// neither does. Therefore the changes that `deliver` makes must be in the profile or in the preferences within two frames. After that,
/// the profile is saved.
///
/// Returns `Refusal::Busy` if another payment is in progress.
Task<Done, Refusal> Spend(Currency currency, int price, std::function<void()> deliver, QHash<QString, int> alsoChange = {});

/// Shows the player the reason, except for `Busy`.
void SayWhy(Currency currency, Refusal refusal);
/// Calls `Spend`, and shows the player the reason if the payment is refused.
Routine SpendOrSayWhy(Currency currency, int price, std::function<void()> deliver);
/// Calls `SpendOrSayWhy` for coins. If no back end can be reached, it shows a "no internet" message instead.
void SpendCoins(int price, std::function<void()> deliver);

/// Returns whether the device is online and a back end has given the player an id.
bool IsReachable();
void SayInternetIsDown();

} // namespace ServerBalance
