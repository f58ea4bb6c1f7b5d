#pragma once

#include "Features/Promotion/AdFeature/Components.h"
#include "Platform/Ads/AdNetworks.h"

#include <array>

enum class AdProviderType {
    AdmobRewarded,
    AdmobRewardedInterstitial,
    AdmobInterstitial,
    AdmobAppOpen,
    AdiveryRewarded,
    TapsellRewarded,
    AdiveryInterstitial,
    TapsellInterstitial,
};

/// One ad format of one network.
struct AdProvider {
    enum Networks { AdMob, TapsellPlus, Adivery };

    /// All providers, in the order of `AdProviderType`. Cached ads are chosen in this order, except that Adivery's ads come last.
    static const std::array<AdProvider, 8> All;

    static const AdProvider& Of(AdProviderType type) { return All[static_cast<std::size_t>(type)]; }
    static const AdProvider& AdiveryFor(AdTypes type);
    /// Returns the providers of this ad type, in order of preference. Leaves out Adivery, because it stores its loaded ads itself.
    static std::vector<const AdProvider*> CacheableFor(AdTypes type);

    /// Returns the id for requesting this provider's ads, from the configuration. Depending on the network, the id is called an ad unit, a
    /// zone or a placement.
    QString Unit() const;
    /// Returns the network of this provider. Must not be called for Adivery, which has a different interface.
    AdNetwork& NetworkIn(AdNetworks& networks) const { return Network == AdMob ? networks.AdMob : networks.TapsellPlus; }
    void LoadAd(AdNetworks& networks, const auto&... callbacks) const { NetworkIn(networks).Load(Format, Unit(), callbacks...); }

    AdProviderType Type;
    /// The provider's name. The configuration stores its ad unit under this name, as in "Ads/AdmobRewarded".
    const char* Name;
    Networks Network;
    AdTypes AdType;
    AdFormat Format;
    const char* LogName = "";
    /// The name of the loaded ad in the diagnostics report.
    const char* CacheName = "";
    /// The ad format in revenue reports, or null if the revenue isn't reported.
    const char* RevenueFormat = nullptr;
};

/// Returns this application's ad unit from the setting `key`, which lists one each for Charbarg, Ridad and Cassino.
QString AdUnitOfThisGame(const QString& key);

/// Returns all providers, beginning with those that `text` lists by name or number.
std::vector<AdProviderType> ParseAdPriority(const QString& text);
QString NamesOf(const std::vector<AdProviderType>& types);
