#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The chances of the extra, the robot, coins and gems in per cent, joined by "-".
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Nothing if the roll falls beyond all chances.
std::optional<VideoOfferingType> DrawPrize();
/// The coins that a video brings at this balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
