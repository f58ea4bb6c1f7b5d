#pragma once

namespace BoostPurchase {

/// Tries to buy a boost of 1, 7 or 30 days with gems, and reports errors to the player. Extends a boost that is already active.
void Buy(int days);
/// Starts or extends the boost for free.
void Give(int days);

} // namespace BoostPurchase
