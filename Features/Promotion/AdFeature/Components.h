#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// Asks for an ad.
struct ShowAd {
    using Kind = Core<>;
    AdTypes Type = AdTypes::Rewarded;
    /// Runs when the ad has been watched to its end.
    std::function<void()> OnRewardReceived;
};

/// On the request: only an ad that is loaded already.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// A video was asked for and none is there.
struct NoVideoAvailable {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// A video was asked for while one is still loading.
struct ShowVideoAdAlreadyBeingDownloadedWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
