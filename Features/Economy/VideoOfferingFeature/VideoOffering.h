#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the chances of the prizes in percent, separated by "-". Their order is `ExtraCreditsOnNextWin`, `Collector`,
/// `Credit`, `Gem`.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Chooses the next prize. For Plus members, it is drawn at random, roughly according to the chances in `ChancesKey`. If these add up to
/// less than 100%, there may be no prize. Other players get `Collector`. If its chance is 0, or if they have already won it since the
/// application started, another prize is chosen.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the coins for watching a video. They depend on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
