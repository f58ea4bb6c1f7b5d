/*
 * Loads ads ahead of time and tracks which types are being loaded. Cache asks AdMob and Tapsell
 * through Load, which stores each ad in Ads, and asks Adivery through PrepareAdivery, which only
 * records that the request was accepted. IsReady therefore looks in both places: at Adivery itself
 * and in Ads.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCaching.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Features/Common/SharedServices/DebugService.h"

static QString LogName(AdTypes type)
{
    return type == AdTypes::Rewarded ? "Rewarded" : "Interstitial";
}

void AdCaching::StartNetworks()
{
    _networks.TapsellPlus.Initialize(
        Configuration::Text("Ads/TapsellKey"),
        [this] { DebugService::Log("Tapsell initialized successfully: " + _networks.TapsellPlus.Name); },
        [](const QString& error) { DebugService::Log("Tapsell initialization error: " + error); });

    DebugService::Log("Configuring Adivery...");
    const auto configurationError = _networks.Adivery.Configure(Configuration::Text("Ads/AdiveryAppId"));
    if (configurationError)
        return DebugService::Log("Adivery configure exception: " + *configurationError);
    DebugService::Log("Adivery is configured");
    PrepareAdivery(AdTypes::Rewarded);
    PrepareAdivery(AdTypes::Interstitial);
}

bool AdCaching::IsReady(AdTypes type) const
{
    return _networks.Adivery.IsLoaded(AdProvider::AdiveryFor(type).Unit())
        || std::ranges::any_of(Ads, [type](const auto& ad) { return AdProvider::Of(ad.first).AdType == type; });
}

void AdCaching::Cache(AdTypes type)
{
    if (_inProgress.contains(type))
        return DebugService::Log(LogName(type) + " caching already in progress");

    _inProgress.insert(type);
    const auto providers = AdProvider::CacheableFor(type);
    // Starts at the full number of providers, so one that answers at once can't end the round
    // early. For rewarded ads it runs from 3 down to 0. It is shared because the callbacks outlive
    // this method.
    const auto stillLoading = std::make_shared<std::size_t>(providers.size());
    // Every load must call this exactly once, whether it succeeds or fails. The type stays in
    // progress until the last answer, and Cache turns down further calls until then.
    const auto finishOne = [=, this] {
        --*stillLoading;
        if (*stillLoading > 0)
            return;
        _inProgress.erase(type);
        DebugService::Log(LogName(type) + " caching finished");
    };
    for (const auto* provider : providers)
        Load(*provider, finishOne);
    DebugService::Log(QString("Preparing Adivery %1 (Prepare%2Ad)...").arg(LogName(type).toLower(), LogName(type)));
    PrepareAdivery(type);
}

void AdCaching::Load(const AdProvider& provider, const std::function<void()>& onEnd)
{
    const QString name = provider.LogName;
    // The provider can be captured by reference because it is an element of the static table
    // AdProvider::All. The callback onEnd is copied.
    const auto onLoaded = [=, this, &provider](const LoadedAd& ad) {
        // Replaces an older ad of the same provider, which is how a new round refreshes ads that
        // are getting old.
        Ads[provider.Type] = ad;
        DebugService::Log(name + " cached!");
        onEnd();
    };
    const auto onFailed = [=, &provider](const QString& error) {
        if (provider.Network == AdProvider::TapsellPlus)
            DebugService::Log(name + " failed: " + error);
        onEnd();
    };
    DebugService::Log("Caching " + name.toLower() + (provider.Type == AdProviderType::AdmobRewarded ? " video..." : "..."));
    provider.LoadAd(_networks, onLoaded, onFailed);
}

void AdCaching::EnsureCaching(AdTypes type)
{
    if (!_inProgress.contains(type) && !IsReady(type))
        Cache(type);
}

void AdCaching::PrepareAdivery(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    // Marked before the request and unmarked on an error, so the mark of an earlier success
    // doesn't survive a failure.
    _preparedAdivery.insert(type);
    if (const auto error = _networks.Adivery.Prepare(provider.Format, provider.Unit())) {
        _preparedAdivery.erase(type);
        DebugService::Log("Adivery prepare " + LogName(type).toLower() + " exception: " + *error);
    }
}

Routine AdCaching::WaitForAdivery(AdTypes type)
{
    constexpr float maxSecondsToLoad = 6;
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto placement = provider.Unit();
    // Leaves the marks of PrepareAdivery alone and ignores an error, which then shows only as an
    // ad that isn't loaded when the wait ends.
    _networks.Adivery.Prepare(provider.Format, placement);
    const auto deadline = Clock::Now() + maxSecondsToLoad;
    while (!_networks.Adivery.IsLoaded(placement) && Clock::Now() < deadline)
        co_await NextFrame();
}
