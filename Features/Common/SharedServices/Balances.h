#pragma once

#include <algorithm>
#include <limits>
#include <QString>

namespace Balances {

/// It stops at the ends of the range rather than wrapping around.
constexpr int ClampedSum(int balance, int change)
{
    using Range = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<qint64>(qint64{balance} + change, Range::min(), Range::max()));
}

/// In single precision, towards zero: 1 % of a million is 10,000, where double precision would give 9,999.
constexpr int Share(int amount, float share)
{
    return static_cast<int>(static_cast<float>(amount) * share);
}

/// Adds to a running total in the preferences.
void AddToTotal(const QString& key, int amount);

} // namespace Balances
