#pragma once

namespace BoostPurchase {

/// Buys a boost of 1, 7 or 30 days for gems, or tells the player why not. One that is active gets longer.
void Buy(int days);
/// Adds days without payment.
void Give(int days);

} // namespace BoostPurchase
