#pragma once

namespace Coins {

/// Says whether so many more fit into the balance. If not, the player is told: what is paid for must not be lost.
bool FitOrSayWhy(int more);

} // namespace Coins
