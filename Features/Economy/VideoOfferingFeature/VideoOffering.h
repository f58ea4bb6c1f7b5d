#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the chances of the prizes in percent, joined by "-". Their order is bonus, card collector, coins, gems.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Draws a random prize. Returns nothing if the chances add up to less than 100% and none of them is hit.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the coins for watching a video. They depend on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
