#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the chances of the prizes in percent, separated by "-". Their order is `ExtraCreditsOnNextWin`, `Collector`,
/// `Credit`, `Gem`.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Draws a prize by the chances in `ChancesKey`. May return nothing if they add up to less than 100%. Only Plus members get a random
/// prize. Other players get the first prize whose chance isn't 0, usually `Collector`. If they have already won it, it may be replaced by
/// another prize.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the coins for watching a video. They depend on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
