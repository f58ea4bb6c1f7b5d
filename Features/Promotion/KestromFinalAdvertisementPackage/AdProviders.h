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

/// One kind of ad of one network.
struct AdProvider {
    enum Networks { AdMob, TapsellPlus, Adivery };

    /// In the order of `AdProviderType`, which is also the order in which loaded ads are preferred, but that Adivery comes last.
    static const std::array<AdProvider, 8> All;

    static const AdProvider& Of(AdProviderType type) { return All[static_cast<std::size_t>(type)]; }
    static const AdProvider& AdiveryFor(AdTypes type);
    /// Those whose ads the mediator keeps, the preferred one first.
    static std::vector<const AdProvider*> CacheableFor(AdTypes type);

    /// The ad unit, zone or placement, from the configuration.
    QString Unit() const;
    /// Its network, which is not Adivery.
    AdNetwork& NetworkIn(AdNetworks& networks) const { return Network == AdMob ? networks.AdMob : networks.TapsellPlus; }
    void LoadAd(AdNetworks& networks, const auto&... callbacks) const { NetworkIn(networks).Load(Format, Unit(), callbacks...); }

    AdProviderType Type;
    /// Also its key in the configuration.
    const char* Name;
    Networks Network;
    AdTypes AdType;
    AdFormat Format;
    /// How the log calls it, and its place in the cache.
    const char* LogName = "";
    const char* CacheName = "";
    /// How analytics call it, if its revenue is reported.
    const char* RevenueFormat = nullptr;
};

/// The id for this build's game, from a setting that lists one for each game.
QString AdUnitOfThisGame(const QString& key);

/// The providers that the text names, by name or number, then all the others.
std::vector<AdProviderType> ParseAdPriority(const QString& text);
QString NamesOf(const std::vector<AdProviderType>& types);
