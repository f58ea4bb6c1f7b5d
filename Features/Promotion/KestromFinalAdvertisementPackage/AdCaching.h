#pragma once

#include "Engine/Routine.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdProviders.h"

#include <map>

/// Has ads ready before anybody asks.
class AdCaching {
public:
    explicit AdCaching(AdNetworks& networks) : _networks(networks) { }

    /// All but AdMob, which waits for the player's consent.
    void StartNetworks();

    bool IsReady(AdTypes type) const;

    /// Loads an ad of every network, unless that is going on.
    void Cache(AdTypes type);
    /// The same, but not while one is ready.
    void EnsureCaching(AdTypes type);

    void PrepareAdivery(AdTypes type);
    /// Whether the last call of `PrepareAdivery` has succeeded.
    bool IsAdiveryPrepared(AdTypes type) const { return _preparedAdivery.contains(type); }
    /// Prepares an ad and waits for it, but not for long.
    Routine WaitForAdivery(AdTypes type);

    /// The loaded ads. Those of Adivery aren't here, as it doesn't hand them out.
    std::map<AdProviderType, LoadedAd> Ads;

private:
    void Load(const AdProvider& provider, const std::function<void()>& onEnd);

    AdNetworks& _networks;
    std::set<AdTypes> _inProgress;
    std::set<AdTypes> _preparedAdivery;
};
