#pragma once

#include "Engine/Answer.h"

#include <QHash>
#include <QString>

/// The one way to pay with what the back end keeps: its balance decides, not the device's.
namespace ServerBalance {

enum class Currency { Credit, Gem };
enum class Refusal { Busy, ReadFailed, TooLittle, WriteFailed };

/// Reads the balance and writes back what is left. Once a back end has taken that, `deliver` runs and the device pays. The
/// purchase is whole, even if the application ends at any moment: paid and delivered, or neither. What has to outlast it must
/// be in the profile or in the preferences within three frames of `deliver`.
///
/// While one payment is under way, another is refused.
Task<Done, Refusal> Spend(Currency currency, int price, std::function<void()> deliver, QHash<QString, int> alsoChange = {});

/// Tells the player why.
void SayWhy(Currency currency, Refusal refusal);
/// Spends, and tells the player if it was refused.
Routine SpendOrSayWhy(Currency currency, int price, std::function<void()> deliver);
/// The same for coins. If no back end can be asked, the player is told that there is no internet.
void SpendCoins(int price, std::function<void()> deliver);

/// There is internet, and the player has an id at a back end.
bool IsReachable();
void SayInternetIsDown();

} // namespace ServerBalance
