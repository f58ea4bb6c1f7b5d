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

/// The ad for the end of a round, which comes once the last cards lie in their pile. A rule asks for it, and the picture of the
/// result shows it at the right moment and takes this away.
struct PlayBannerAd {
    using Kind = Core<Unique>;
};

/// An interstitial is on the screen.
struct InterstitialInProgress {
    using Kind = Core<Unique>;
};

/// The latest banner that a window has loaded. It stays until the next one comes or fails to, so that its room doesn't come and go with
/// the windows.
struct WindowBanner {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Height = 0;
    int Motif = 0;
};

/// A video has been loaded in this run, so it is worth offering one.
struct VideoAdReadyToShow {
    using Kind = Core<Unique>;
};

struct TapsellAllowed {
    using Kind = Core<Unique, AnyEvent>;
};
