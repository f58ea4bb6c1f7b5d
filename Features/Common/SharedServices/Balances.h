#pragma once

#include <algorithm>
#include <limits>
#include <QString>

namespace Balances {

/// Returns the new balance, limited to the range of `int` so that it can't overflow.
constexpr int ClampedSum(int balance, int change)
{
    using Range = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<qint64>(qint64{balance} + change, Range::min(), Range::max()));
}

/// Returns a share of the amount, rounded towards zero. Don't multiply in double precision: `0.01f` is slightly less than 0.01, so 1 % of
/// a million would be 9,999 instead of 10,000.
constexpr int Share(int amount, float share)
{
    return static_cast<int>(static_cast<float>(amount) * share);
}

/// Adds the amount to the total that the preferences store under `key`.
void AddToTotal(const QString& key, int amount);

} // namespace Balances
