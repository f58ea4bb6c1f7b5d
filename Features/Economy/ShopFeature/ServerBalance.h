#pragma once

#include "Engine/Answer.h"

#include <QHash>
#include <QString>

/// Payments that a back end must confirm. Before each payment, the balance on the device is updated from the back end.
namespace ServerBalance {

enum class Currency { Credit, Gem };
enum class Refusal { Busy, ReadFailed, TooLittle, WriteFailed };

/// Charges the player `price` and calls `deliver`. The balance is first read from the current back end. The reduced balance and the
/// statistics in `alsoChange` are then sent to both back ends, PlayFab and Nakama. As soon as one of them accepts the values, `deliver` is
/// called and the local balance is reduced.
///
/// `deliver` must apply its changes to the player's profile (the values stored in their account) or to the preferences within two frames.
/// The payment and these changes are then saved together. Even if the application exits during the purchase, either both take effect or
/// neither does.
///
/// Returns `Refusal::Busy` if another payment is in progress.
Task<Done, Refusal> Spend(Currency currency, int price, std::function<void()> deliver, QHash<QString, int> alsoChange = {});

/// Shows the player why the payment was refused. Shows nothing for `Busy`.
void SayWhy(Currency currency, Refusal refusal);
/// Calls `Spend`, and shows the player the reason if the payment is refused.
Routine SpendOrSayWhy(Currency currency, int price, std::function<void()> deliver);
/// Calls `SpendOrSayWhy` for coins, or shows a "no internet" message if `IsReachable` returns false.
void SpendCoins(int price, std::function<void()> deliver);

/// Returns whether the device is online and a back end has given the player an id.
bool IsReachable();
void SayInternetIsDown();

} // namespace ServerBalance
