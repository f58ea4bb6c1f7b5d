#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// A request to the ad mediator to show a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// For a video, called when the player gets the reward. For an interstitial, called after the ad, or if there is no ad to show. Some
    /// interstitial requests never call it, for example those of Plus members.
    std::function<void()> OnRewardReceived;
};

/// On a `ShowAd` entity: show an ad only if it is already loaded.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An ad is due at the end of the round, before the result is shown. `AdFeature` creates this component. `ScoreScreenView` removes it and
/// shows the ad.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The last loaded banner. All windows with a `PanelBanner` show it until another banner replaces it, so that their content doesn't move
/// each time a window opens. Removed if banners repeatedly fail to load.
struct WindowBanner {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Height = 0;
    int Motif = 0;
};

/// At least one video has been loaded since the application started, so features can offer videos to the player.
struct VideoAdReadyToShow {
    using Kind = Core<Unique>;
};

struct TapsellAllowed {
    using Kind = Core<Unique, AnyEvent>;
};
