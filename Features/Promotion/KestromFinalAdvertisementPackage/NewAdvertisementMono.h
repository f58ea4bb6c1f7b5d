#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdProviders.h"

#include <map>

/// The ad mediator. It keeps ads of three networks loaded, answers every `ShowAd` with one of them, and puts the
/// application to rest while it is paused. It stands last in its scene, so that the others hear of a pause first.
class NewAdvertisementMono : public SceneObject, public Singleton<NewAdvertisementMono> {
    Q_OBJECT
    QML_ELEMENT

public:
    using Action = std::function<void()>;

    explicit NewAdvertisementMono(QQuickItem* parent = nullptr);

    bool IsVideoInChach() const { return IsReady(AdTypes::Rewarded); }
    /// One covers the game or is about to.
    bool IsAdUp() const;

    /// Each loads an ad of every network, unless that is going on.
    void CacheVideo() { Cache(AdTypes::Rewarded); }
    void CacheInterstitials() { Cache(AdTypes::Interstitial); }

    void ApplyRemotePriority(const QString& text);

    // For developers: they do nothing outside debug mode, and leave the cache alone.
    Q_INVOKABLE void DiagnosticsReport() const;
    /// By the name of an `AdProviderType`.
    Q_INVOKABLE void ShowTestAd(const QString& providerName);
    Q_INVOKABLE void TestInitAdmob();

    AdNetworks Networks;
    /// Only reported: ads are shown in a fixed order.
    std::vector<AdProviderType> rewardedPriority = ParseAdPriority({});
    bool initialized = false;

protected:
    void Start() override;
    void Update() override;
    void OnApplicationPause(bool isPaused) override;

private:
    struct Race;

    struct Caching {
        bool IsInProgress = false;
        bool IsAdiveryPrepared = false;
    };

    // Showing.
    void OnShowAd(CoreEntity request);
    bool IsReady(AdTypes type) const;
    void ShowCached(AdTypes type, const Action& callback);
    /// `afterwards` is told whether the ad could be shown.
    void Show(const AdProvider& provider, const LoadedAd& ad, const Action& reward, const std::function<void(bool)>& afterwards);
    AdiveryNetwork::Error ShowAdivery(AdTypes type, const Action& callback);
    void CountAdsUp(AdTypes type, int change);
    void DoActionWithDelay(Action action);

    // Loading.
    void StartNetworks();
    void RequestConsent();
    Routine UpdateConsentInformationAndLoadForm();
    Routine LoadConsentForm();
    Routine ShowConsentForm();
    Routine AdmobInitlize();
    void Cache(AdTypes type);
    void EnsureCaching(AdTypes type);
    void PrepareAdivery(AdTypes type);
    AdNetwork& NetworkOf(const AdProvider& provider);

    // An interstitial that is waited for.
    Routine RunRace(Action callback);
    Routine WaitForAdivery(AdTypes type);

    void ShowTestAd(const AdProvider& provider);
    Routine ShowTestAdivery(AdTypes type);

    /// Lets it run for as long as the mediator lives.
    void Keep(Routine routine);

    std::map<AdProviderType, LoadedAd> _cache;
    std::map<AdTypes, Caching> _caching = {{AdTypes::Rewarded, {}}, {AdTypes::Interstitial, {}}};
    std::map<AdTypes, int> _adsUp;
    Routine _consent;
    std::vector<Routine> _routines;

    bool _isPaused = false;
    int targetFrameRateBeforePause = 60;
};
