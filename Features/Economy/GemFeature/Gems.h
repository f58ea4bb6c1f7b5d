#pragma once

/// Payments in gems that don't need the back end. Use `ServerBalance` for payments that the back end must confirm.
namespace Gems {

/// Subtracts the price from the player's gems and returns true. If there are too few gems, shows a message and returns false. Also returns
/// false while another gem payment is pending, so that a double tap charges the player only once.
bool PayOrSayWhy(int price);

} // namespace Gems
