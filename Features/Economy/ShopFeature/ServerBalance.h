#pragma once

#include "Engine/Routine.h"

#include <QHash>
#include <QString>

/// Payments that the back end has to approve: its balance decides, not the device's.
namespace ServerBalance {

enum class Currency { Credit, Gem };
enum class Refusal { ReadFailed, TooLittle, WriteFailed };

/// The back end's half of a payment: reads the balance and writes back what is left. The result is the balance that it read.
Routine Withdraw(
    Currency currency, int price, QHash<QString, int> alsoChange, std::function<void(int)> result, std::function<void(Refusal)> error);

/// Withdraws, acts, and lowers the device's balance; or tells the player why not.
/// While one payment is under way, another does nothing.
Routine Spend(Currency currency, int price, std::function<void()> approvedAction, QHash<QString, int> alsoChange = {});
bool IsSpending();

/// There is internet, and the player has an id at a back end.
bool IsReachable();
void SayInternetIsDown();

} // namespace ServerBalance
