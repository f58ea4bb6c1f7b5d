#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// A request to the ad mediator to show a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// Gives the reward for a video, or continues after an interstitial. Adivery's ads call it before they are over. An interstitial
    /// request also calls it if there is no ad to show, but some requests never do, for example those of Plus members.
    std::function<void()> OnRewardReceived;
};

/// On a `ShowAd` entity: show an ad only if it is already loaded.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An ad is due at the end of the round. `ScoreScreenView` requests the ad before it shows the result.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The last loaded banner, for the windows with a `PanelBanner`. It is kept when a window closes, so that the content doesn't move each
/// time a window opens. Removed if banners repeatedly fail to load.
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
