#pragma once

/// Payments in gems that don't need the back end. Use `ServerBalance` for payments that the back end must confirm.
namespace Gems {

/// Subtracts the price from the player's gems and returns true. If there are too few gems, it shows a message and returns false. It also
/// returns false while a negative `IncreaseGem` is pending, so that a double tap on a button charges the player only once.
bool PayOrSayWhy(int price);

} // namespace Gems
