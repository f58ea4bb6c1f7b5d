#pragma once

namespace Coins {

/// Returns whether the balance has room for `more` coins, and shows a message if it doesn't. Call it before a purchase, because coins
/// above the limit are lost.
bool FitOrSayWhy(int more);

} // namespace Coins
