#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the prize chances in percent, separated by "-". Their order is `ExtraCreditsOnNextWin`, `Collector`,
/// `Credit`, `Gem`.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Chooses the next prize. For Plus members, the prize is random, roughly according to the chances in `ChancesKey`. Other players get
/// `Collector` (automatic card captures). If its chance is 0 or they have received it since the application started, they get another
/// prize. There may be no prize if the chances add up to less than 100%.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the number of coins awarded for a video, based on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
