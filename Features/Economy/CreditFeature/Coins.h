#pragma once

namespace Coins {

/// Returns whether the balance has room for `more` coins, and shows a message if it doesn't. Call it before the player pays for a product
/// that contains coins, because coins above the limit are lost.
bool FitOrSayWhy(int more);

} // namespace Coins
