/*
 * Adds to a stored total, which stops at the limits of `int`.
 */
#include "Features/Common/SharedServices/Balances.h"

#include "Engine/Preferences.h"

void Balances::AddToTotal(const QString& key, int amount)
{
    Preferences::Set(key, ClampedSum(Preferences::Int(key), amount));
}
