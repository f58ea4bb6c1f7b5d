#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// Asks the mediator for a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// The reward of a video; what follows an interstitial.
    std::function<void()> OnRewardReceived;
};

/// On the request: only an ad that is loaded already.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An interstitial is on the screen.
struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// An interstitial is wanted now. Each wish is an entity of its own.
struct PlayBannerAd {
    using Kind = Core<DestroyedAfterFrame>;
    int delay = 0;
};

/// A rewarded video is wanted. Each wish is an entity of its own.
struct PlayVideoAd {
    using Kind = Core<>;
    std::function<void()> RewardAction;
};

/// A video has been loaded in this run, so it is worth offering one.
struct VideoAdReadyToShow {
    using Kind = Core<Unique>;
};

struct TapsellAllowed {
    using Kind = Core<Unique, AnyEvent>;
};

/// A video was asked for and none is there.
struct NoVideoAvailable {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// A video was asked for while one is still loading.
struct ShowVideoAdAlreadyBeingDownloadedWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
