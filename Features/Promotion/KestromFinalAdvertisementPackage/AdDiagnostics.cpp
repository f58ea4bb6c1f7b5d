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
    const auto said = [](const QString& what, bool isSo) { return what + ": " + (isSo ? "True" : "False"); };
    DebugService::Log("--- Ad Diagnostics ---");
    DebugService::Log(said("initialized", mediator.initialized));
    for (const auto type : {AdTypes::Rewarded, AdTypes::Interstitial}) {
        for (const auto* provider : AdProvider::CachedFor(type))
            DebugService::Log(said(provider->Slot, mediator.Caching.Ads.contains(provider->Type)));
        const auto* prepared = type == AdTypes::Rewarded ? "adiveryRewardedPrepared" : "adiveryInterstitialPrepared";
        DebugService::Log(said(prepared, mediator.Caching.IsAdiveryPrepared(type))
            + said(" isLoaded", Networks().Adivery.IsLoaded(AdProvider::AdiveryFor(type).Unit())));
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

/// "AdMob AppOpen", "Tapsell Rewarded".
static QString TestNameOf(const AdProvider& provider)
{
    return QString(provider.Name).replace("Admob", "AdMob ").replace("Tapsell", "Tapsell ").replace("Adivery", "Adivery ");
}

static void ShowLoaded(const AdProvider& provider)
{
    const auto name = TestNameOf(provider);
    const auto logs = [name](const char* what) { return [line = name + what](const auto&...) { DebugService::Log(line); }; };
    const auto isAdMob = provider.Network == AdProvider::AdMob;
    const auto events = isAdMob
        ? AdEvents{.Earned = logs(" Test Ad Reward callback triggered"), .Closed = logs(" Test Ad Closed")}
        : AdEvents{.Opened = logs(" OnOpened"), .Earned = logs(" OnRewarded"), .Closed = logs(" OnClosed"), .Failed = logs(" OnError")};
    const auto show = [=, &provider](const LoadedAd& ad) {
        DebugService::Log(name + (isAdMob ? " Test Ad Loaded" : " Test Ad Ready"));
        provider.In(Networks()).Show(ad, events);
    };
    provider.In(Networks()).Load(provider.Format, provider.Unit(), show, [name](const QString& error) {
        DebugService::LogError("Failed to load " + name + " Test Ad: " + error);
    });
}

static Routine ShowAdivery(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto name = TestNameOf(provider) + " Test Ad";
    DebugService::Log("Requesting " + name + "...");
    co_await NewAdvertisementMono::instance().Caching.WaitForAdivery(type);
    if (Networks().Adivery.Show(provider.Unit()))
        DebugService::LogError(name + " not loaded in time");
    else
        DebugService::Log(name + " Loaded");
}

void AdDiagnostics::ShowTestAd(const QString& providerName)
{
    const auto provider = std::ranges::find(AdProvider::All, providerName, &AdProvider::Name);
    if (provider == AdProvider::All.end() || !GameController::instance().IsDebugMode)
        return;
    if (provider->Network == AdProvider::Adivery)
        ShowAdivery(provider->Serves).Detach();
    else
        ShowLoaded(*provider);
}
