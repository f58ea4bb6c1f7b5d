#pragma once

#include <functional>

namespace AdvertisementService {

/// Runs the action once the player has watched a video to its end.
void ShowVideoAd(std::function<void()> rewardAction);

} // namespace AdvertisementService
