#pragma once

#include "Features/Economy/VideoOfferingFeature/Components.h"

#include <optional>

namespace VideoOffering {

inline constexpr double SecondsOnOffer = 15;
inline constexpr int GemsForVideo = 2;
/// The preference that stores the chances of the prizes in percent, joined by "-". Their order is bonus, card collector, coins, gems.
inline constexpr auto ChancesKey = "CurrentVideoOfferingChances";

/// Draws a prize by the chances in `ChancesKey`. If they add up to less than 100%, there may be no prize. The draw is random only for Plus
/// members. Other players always draw the first prize whose chance isn't 0, usually the card collector or a replacement for it.
std::optional<VideoOfferingType> DrawPrize();
/// Returns the coins for watching a video. They depend on the player's balance.
int CoinsForVideo(int balance);

} // namespace VideoOffering
