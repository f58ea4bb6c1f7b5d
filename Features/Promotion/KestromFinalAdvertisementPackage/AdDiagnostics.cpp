// The mediator's share that only talks to the log.

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

static QString Listed(const std::vector<AdProviderType>& types)
{
    QStringList names;
    for (const auto type : types)
        names += AdProvider::Of(type).Name;
    return names.join(", ");
}

/// "AdMob AppOpen", "Tapsell Rewarded".
static QString TestNameOf(const AdProvider& provider)
{
    return QString(provider.Name).replace("Admob", "AdMob ").replace("Tapsell", "Tapsell ").replace("Adivery", "Adivery ");
}

void NewAdvertisementMono::ApplyRemotePriority(const QString& text)
{
    if (text.isEmpty())
        return;
    rewardedPriority = ParseAdPriority(text);
    DebugService::Log("New rewarded priority applied remotely: " + Listed(rewardedPriority));
}

void NewAdvertisementMono::DiagnosticsReport() const
{
    const auto said = [](const QString& what, bool isSo) { return what + ": " + (isSo ? "True" : "False"); };
    DebugService::Log("--- Ad Diagnostics ---");
    DebugService::Log(said("initialized", initialized));
    for (const auto& [type, caching] : _caching) {
        for (const auto* provider : AdProvider::CachedFor(type))
            DebugService::Log(said(provider->Slot, _cache.contains(provider->Type)));
        DebugService::Log(
            said(type == AdTypes::Rewarded ? "adiveryRewardedPrepared" : "adiveryInterstitialPrepared", caching.IsAdiveryPrepared)
            + said(" isLoaded", Networks.Adivery.IsLoaded(AdProvider::AdiveryFor(type).Unit())));
    }
    DebugService::Log("Rewarded priority: " + Listed(rewardedPriority));
    DebugService::Log("-----------------------");
}

void NewAdvertisementMono::TestInitAdmob()
{
    if (!GameController::instance().IsDebugMode)
        return;
    Networks.AdMob.Initialize(
        {}, [] { DebugService::Log("AdMob is initialized"); }, [](const QString& error) { DebugService::Log("AdMob: " + error); });
}

void NewAdvertisementMono::ShowTestAd(const QString& providerName)
{
    const auto provider = std::ranges::find(AdProvider::All, providerName, &AdProvider::Name);
    if (provider == AdProvider::All.end() || !GameController::instance().IsDebugMode)
        return;
    if (provider->Network == AdProvider::Adivery)
        Keep(ShowTestAdivery(provider->Serves));
    else
        ShowTestAd(*provider);
}

void NewAdvertisementMono::ShowTestAd(const AdProvider& provider)
{
    const auto name = TestNameOf(provider);
    const auto logs = [name](const char* what) { return [line = name + what](const auto&...) { DebugService::Log(line); }; };
    const auto isAdMob = provider.Network == AdProvider::AdMob;
    const auto events = isAdMob
        ? AdEvents{.Earned = logs(" Test Ad Reward callback triggered"), .Closed = logs(" Test Ad Closed")}
        : AdEvents{.Opened = logs(" OnOpened"), .Earned = logs(" OnRewarded"), .Closed = logs(" OnClosed"), .Failed = logs(" OnError")};
    const auto show = [=, this, &provider](const LoadedAd& ad) {
        DebugService::Log(name + (isAdMob ? " Test Ad Loaded" : " Test Ad Ready"));
        NetworkOf(provider).Show(ad, events);
    };
    NetworkOf(provider).Load(provider.Format, provider.Unit(), show,
        [name](const QString& error) { DebugService::LogError("Failed to load " + name + " Test Ad: " + error); });
}

Routine NewAdvertisementMono::ShowTestAdivery(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto name = TestNameOf(provider) + " Test Ad";
    DebugService::Log("Requesting " + name + "...");
    co_await WaitForAdivery(type);
    if (Networks.Adivery.Show(provider.Unit()))
        DebugService::LogError(name + " not loaded in time");
    else
        DebugService::Log(name + " Loaded");
}
