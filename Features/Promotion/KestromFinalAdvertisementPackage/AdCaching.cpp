// The mediator's share that has ads ready before anybody asks.

#include "Engine/Answer.h"
#include "Engine/Configuration.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

static void LogConsentStep(int step)
{
    DebugService::Log("RequestConsent " + QString::number(step));
}

static QString Spoken(AdTypes type)
{
    return type == AdTypes::Rewarded ? "Rewarded" : "Interstitial";
}

void NewAdvertisementMono::StartNetworks()
{
    Networks.TapsellPlus.Initialize(
        Configuration::Text("Ads/TapsellKey"),
        [this] { DebugService::Log("Tapsell initialized successfully: " + Networks.TapsellPlus.Name); },
        [](const QString& error) { DebugService::Log("Tapsell initialization error: " + error); });

    DebugService::Log("Configuring Adivery...");
    if (const auto error = Networks.Adivery.Configure(Configuration::Text("Ads/AdiveryAppId")))
        return DebugService::Log("Adivery configure exception: " + *error);
    DebugService::Log("Adivery is configured");
    PrepareAdivery(AdTypes::Rewarded);
    PrepareAdivery(AdTypes::Interstitial);
}

void NewAdvertisementMono::RequestConsent()
{
    if (!_consent.IsRunning())
        _consent = AdmobInitlize();
}

/// Whatever comes of the consent or of the network's start, ads are tried.
Routine NewAdvertisementMono::AdmobInitlize()
{
    LogConsentStep(1);
    Networks.AdMob.SetRequestConfiguration(false, "MA");
    co_await UpdateConsentInformationAndLoadForm();
    LogConsentStep(8);
    co_await Ask<Done, QString>([this](auto succeed, auto fail) { Networks.AdMob.Initialize({}, succeed, fail); });
    LogConsentStep(9);
    initialized = true;
    CacheVideo();
    CacheInterstitials();
}

Routine NewAdvertisementMono::UpdateConsentInformationAndLoadForm()
{
    LogConsentStep(2);
    const auto updated = co_await Ask<Done, QString>([this](auto succeed, auto fail) { Networks.AdMob.UpdateConsent(succeed, fail); });
    LogConsentStep(3);
    if (!updated) {
        DebugService::Log("Failed to update consent info: " + updated.Error);
        co_return LogConsentStep(7);
    }
    LogConsentStep(4);
    co_await LoadConsentForm();
    if (!Networks.AdMob.HasConsentForm())
        co_return;
    if (!Networks.AdMob.IsConsentRequired())
        co_return LogConsentStep(6);
    LogConsentStep(5);
    co_await ShowConsentForm();
}

Routine NewAdvertisementMono::LoadConsentForm()
{
    LogConsentStep(13);
    const auto form = co_await Ask<Done, QString>([this](auto succeed, auto fail) { Networks.AdMob.LoadConsentForm(succeed, fail); });
    LogConsentStep(form ? 14 : 15);
    if (!form)
        DebugService::Log("Failed to load consent form: " + form.Error);
}

/// A form can be shown once, so a fresh one is fetched behind it.
Routine NewAdvertisementMono::ShowConsentForm()
{
    LogConsentStep(10);
    const auto dismissed = co_await Ask<Done, QString>([this](auto succeed, auto fail) { Networks.AdMob.ShowConsentForm(succeed, fail); });
    LogConsentStep(dismissed ? 11 : 12);
    if (dismissed)
        Keep(LoadConsentForm());
}

void NewAdvertisementMono::Cache(AdTypes type)
{
    if (std::exchange(_caching[type].IsInProgress, true))
        return DebugService::Log(Spoken(type) + " caching already in progress");

    const auto providers = AdProvider::CachedFor(type);
    const auto countAnswer = [this, type, awaited = std::make_shared<std::size_t>(providers.size())] {
        if (--*awaited > 0)
            return;
        _caching[type].IsInProgress = false;
        DebugService::Log(Spoken(type) + " caching finished");
    };
    for (const auto* provider : providers) {
        const QString spoken = provider->Spoken;
        const auto store = [=, this](const LoadedAd& ad) {
            _cache[provider->Type] = ad;
            if (type == AdTypes::Rewarded)
                core.Set<VideoAdReadyToShow>();
            DebugService::Log(spoken + " cached!");
            countAnswer();
        };
        const auto fail = [=](const QString& error) {
            if (provider->Network == AdProvider::TapsellPlus)
                DebugService::Log(spoken + " failed: " + error);
            countAnswer();
        };
        DebugService::Log("Caching " + spoken.toLower() + (provider->Type == AdProviderType::AdmobRewarded ? " video..." : "..."));
        NetworkOf(*provider).Load(provider->Format, provider->Unit(), store, fail);
    }
    DebugService::Log(QString("Preparing Adivery %1 (Prepare%2Ad)...").arg(Spoken(type).toLower(), Spoken(type)));
    PrepareAdivery(type);
}

void NewAdvertisementMono::EnsureCaching(AdTypes type)
{
    if (!_caching[type].IsInProgress && !IsReady(type))
        Cache(type);
}

void NewAdvertisementMono::PrepareAdivery(AdTypes type)
{
    const auto& provider = AdProvider::AdiveryFor(type);
    const auto error = Networks.Adivery.Prepare(provider.Format, provider.Unit());
    _caching[type].IsAdiveryPrepared = !error;
    if (error)
        DebugService::Log("Adivery prepare " + Spoken(type).toLower() + " exception: " + *error);
}

AdNetwork& NewAdvertisementMono::NetworkOf(const AdProvider& provider)
{
    return provider.Network == AdProvider::AdMob ? Networks.AdMob : Networks.TapsellPlus;
}
