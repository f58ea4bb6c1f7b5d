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
    /// The last call of the above was taken.
    bool IsAdiveryPrepared(AdTypes type) const { return _preparedAdivery.contains(type); }
    /// Prepares an ad and waits for it, but not for long.
    Routine WaitForAdivery(AdTypes type);

    /// Adivery keeps its own to itself.
    std::map<AdProviderType, LoadedAd> Ads;

private:
    AdNetworks& _networks;
    std::set<AdTypes> _inProgress;
    std::set<AdTypes> _preparedAdivery;
};
