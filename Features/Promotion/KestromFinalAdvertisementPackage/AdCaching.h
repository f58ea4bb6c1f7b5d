#pragma once

#include "Engine/Routine.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdProviders.h"

#include <map>

/// Loads ads in advance, so that they can be shown without delay.
class AdCaching {
public:
    explicit AdCaching(AdNetworks& networks) : _networks(networks) { }

    /// Starts all networks except AdMob, which may need the player's consent first.
    void StartNetworks();

    bool IsReady(AdTypes type) const;

    /// Loads ads of this type from all networks, unless they are already being loaded. If Adivery already has an ad, it keeps that one.
    void Cache(AdTypes type);
    /// Like `Cache`, but does nothing if an ad is already loaded.
    void EnsureCaching(AdTypes type);

    void PrepareAdivery(AdTypes type);
    /// Returns whether the last call to `PrepareAdivery` for this type succeeded. The ad may not be loaded yet.
    bool IsAdiveryPrepared(AdTypes type) const { return _preparedAdivery.contains(type); }
    /// Requests an ad from Adivery, and waits up to 6 seconds for it to load.
    Routine WaitForAdivery(AdTypes type);

    /// The loaded ads of AdMob and Tapsell. Adivery stores its ads itself.
    std::map<AdProviderType, LoadedAd> Ads;

private:
    void Load(const AdProvider& provider, const std::function<void()>& onEnd);

    AdNetworks& _networks;
    std::set<AdTypes> _inProgress;
    std::set<AdTypes> _preparedAdivery;
};
