#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the chances of the prizes in percent, separated by "-". Their order is `ExtraCreditsOnNextWin`, `Collector`,
/// `Credit`, `Gem`.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Draws a prize by the chances in `ChancesKey`. Returns nothing if no prize is drawn, which can happen if the chances add up to less than
/// 100%. The draw is random only for Plus members. For other players, it always selects the first prize whose chance isn't 0, usually
/// `Collector`. A prize that the player has already won may then be replaced by another one.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the coins for watching a video. They depend on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
