#pragma once

namespace BoostPurchase {

/// Buys a boost of 1, 7 or 30 days for gems, or tells the player why the purchase isn't possible. Extends a boost that is already active.
void Buy(int days);
/// Starts or extends the boost for free.
void Give(int days);

} // namespace BoostPurchase
