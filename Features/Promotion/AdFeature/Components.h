#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// A request to the ad mediator to show a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// Called when the player has earned the reward of a video, or after an interstitial.
    std::function<void()> OnRewardReceived;
};

/// On a `ShowAd` entity: the request can only be met by an ad that is already loaded.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An ad is due at the end of the round, before the result is shown. `AdFeature` creates this component. `ScoreScreenView` removes it and
/// shows the ad.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

/// An interstitial covers the screen.
struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The last loaded banner. All windows with a `PanelBanner` show it until the next banner is loaded or fails to load. Otherwise, their
/// content would move each time a window opens and loads its own banner.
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
