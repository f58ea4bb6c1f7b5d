#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// A request to the ad mediator to show a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// Pays the reward for a video, or runs after an interstitial.
    std::function<void()> OnRewardReceived;
};

/// On a `ShowAd` request: only show an ad that is already loaded.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An ad is due at the end of the round. `AdFeature` creates this component. `ScoreScreenView` removes it and shows the ad before the
/// result.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

/// An interstitial covers the screen.
struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The last banner that a window has loaded. It stays until another banner is loaded or fails to load. This keeps the space for banners
/// from appearing and disappearing with each window.
struct WindowBanner {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Height = 0;
    int Motif = 0;
};

/// A video has been loaded since the application started, so features can offer videos to the player.
struct VideoAdReadyToShow {
    using Kind = Core<Unique>;
};

struct TapsellAllowed {
    using Kind = Core<Unique, AnyEvent>;
};
