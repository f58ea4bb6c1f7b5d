#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the prize chances in percent, separated by "-". Their order is `ExtraCreditsOnNextWin`, `Collector`,
/// `Credit`, `Gem`.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Chooses the next prize. For Plus members, the prize is random, roughly according to the chances in `ChancesKey`. Other players normally
/// get `Collector` (automatic card captures) first, and then other prizes. If the chances add up to less than 100%, there may be no prize.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the number of coins awarded for a video, based on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
