/*
 * Logs the state of the ad mediator and shows single test ads. Test ads bypass the mediator's
 * cache and its count of showing ads: AdMob and Tapsell ads are loaded and shown by
 * LoadAndShowTestAd, while Adivery, which has a different interface, goes through
 * ShowAdiveryTestAd. Starting AdMob and showing test ads do nothing outside debug mode.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdDiagnostics.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

static AdNetworks& Networks()
{
    return NewAdvertisementMono::instance().Networks;
}

void AdDiagnostics::DiagnosticsReport()
{
    const auto& mediator = NewAdvertisementMono::instance();
    const auto describe = [](const QString& name, bool value) { return name + ": " + (value ? "True" : "False"); };
    DebugService::Log("--- Ad Diagnostics ---");
    DebugService::Log(describe("initialized", mediator.initialized));
    for (const auto type : {AdTypes::Rewarded, AdTypes::Interstitial}) {
        for (const auto* provider : AdProvider::CacheableFor(type))
            DebugService::Log(describe(provider->CacheName, mediator.Caching.Ads.contains(provider->Type)));
        const auto* adivery = type == AdTypes::Rewarded ? "adiveryRewardedPrepared" : "adiveryInterstitialPrepared";
        const auto isPrepared = mediator.Caching.IsAdiveryPrepared(type);
        const auto isLoaded = Networks().Adivery.IsLoaded(AdProvider::AdiveryFor(type).Unit());
        // A line such as "adiveryRewardedPrepared: True isLoaded: False" means that Adivery
        // accepted the request but the ad hasn't arrived yet.
        DebugService::Log(describe(adivery, isPrepared) + describe(" isLoaded", isLoaded));
    }
    DebugService::Log("Rewarded priority: " + NamesOf(mediator.rewardedPriority));
    DebugService::Log("-----------------------");
}

void AdDiagnostics::TestInitAdmob()
{
    if (GameController::instance().IsDebugMode)
        Networks().AdMob.Initialize(
            {}, [] { DebugService::Log("AdMob is initialized"); }, [](const QString& error) { DebugService::Log("AdMob: " + error); });
}

/// Returns the provider's name for the log, such as "AdMob AppOpen" or "Tapsell Rewarded".
static QString TestNameOf(const AdProvider& provider)
{
    return QString(provider.Name).replace("Admob", "AdMob ").replace("Tapsell", "Tapsell ").replace("Adivery", "Adivery ");
}

static auto LogWhenCalled(const QString& line)
{
    // Takes arguments of any number and type, so the same helper fits events with and without
    // parameters.
    return [line](const auto&...) { DebugService::Log(line); };
}

static AdEvents LogEventsOf(const AdProvider& provider)
{
    const auto name = TestNameOf(provider);
    // For AdMob only the reward and the closing are logged; the other events stay unset.
    if (provider.Network == AdProvider::AdMob)
        return {.Earned = LogWhenCalled(name + " Test Ad Reward callback triggered"), .Closed = LogWhenCalled(name + " Test Ad Closed")};
    return {.Opened = LogWhenCalled(name + " OnOpened"),
        .Earned = LogWhenCalled(name + " OnRewarded"),
        .Closed = LogWhenCalled(name + " OnClosed"),
        .Failed = LogWhenCalled(name + " OnError")};
}

static void LoadAndShowTestAd(const AdProvider& provider)
{
    const auto name = TestNameOf(provider);
    // Must not be reached for Adivery, which NetworkIn can't return. ShowTestAd sorts it out
    // beforehand.
    auto& network = provider.NetworkIn(Networks());
    // Runs when the ad arrives, after this function has returned. The name is therefore copied,
    // while the network and the provider are references to objects that outlive the call.
    const auto show = [name, &network, &provider](const LoadedAd& ad) {
        DebugService::Log(name + (provider.Network == AdProvider::AdMob ? " Test Ad Loaded" : " Test Ad Ready"));
        network.Show(ad, LogEventsOf(provider));
    };
    const auto logFailure = [name](const QString& error) { DebugService::LogError("Failed to load " + name + " Test Ad: " + error); };
    network.Load(provider.Format, provider.Unit(), show, logFailure);
}

static Routine ShowAdiveryTestAd(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto name = TestNameOf(provider) + " Test Ad";
    DebugService::Log("Requesting " + name + "...");
    // Comes back when the ad is loaded or the time is up, without telling which. The result of
    // Show below decides that.
    co_await NewAdvertisementMono::instance().Caching.WaitForAdivery(type);
    const auto error = Networks().Adivery.Show(provider.Unit());
    if (error)
        DebugService::LogError(name + " not loaded in time");
    else
        DebugService::Log(name + " Loaded");
}

void AdDiagnostics::ShowTestAd(const QString& providerName)
{
    // Compares the text of each provider's Name, so the spelling must match the table exactly, as
    // in "TapsellRewarded".
    const auto provider = std::ranges::find(AdProvider::All, providerName, &AdProvider::Name);
    if (provider == AdProvider::All.end() || !GameController::instance().IsDebugMode)
        return;
    // The Adivery routine is detached because it waits over several frames, while this method
    // returns at once to QML.
    if (provider->Network == AdProvider::Adivery)
        ShowAdiveryTestAd(provider->AdType).Detach();
    else
        LoadAndShowTestAd(*provider);
}
