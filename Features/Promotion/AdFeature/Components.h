#pragma once

#include "Features/Contexts.h"

#include <functional>

enum class AdTypes { Rewarded, Interstitial };

/// A request to the ad mediator to show a full-screen ad.
struct ShowAd {
    using Kind = Core<AnyEvent>;
    AdTypes Type = AdTypes::Rewarded;
    /// For a video, called when the player has earned the reward. For an interstitial, called when the ad has ended or isn't available.
    /// Ads from the network Adivery are an exception: for them, this is called before the ad ends.
    ///
    /// May never be called, for example if the player closes a video early.
    std::function<void()> OnRewardReceived;
};

/// Marks a `ShowAd` request that only shows an ad if one is already loaded.
struct ShowOnlyCached {
    using Kind = Core<>;
};

/// An ad is due at the end of the round. `ScoreScreenView` waits until the last cards have moved to a player's pile, requests the ad, and
/// then shows the result.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The last loaded banner, which is shown in the windows with a `PanelBanner`. It is kept when a window closes, so that the next window
/// has room for a banner as soon as it opens. Otherwise, the window's content would move when a new banner has loaded. Removed if banners
/// repeatedly fail to load.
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
