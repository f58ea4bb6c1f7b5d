#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCaching.h"

/// The ad mediator. It answers every `ShowAd` with an ad of one of three networks, and puts the application to rest while
/// it is paused. It stands last in its scene, so that the others hear of a pause first.
class NewAdvertisementMono : public SceneObject, public Singleton<NewAdvertisementMono> {
    Q_OBJECT
    QML_ELEMENT

public:
    using Action = std::function<void()>;

    explicit NewAdvertisementMono(QQuickItem* parent = nullptr);

    bool IsVideoInChach() const { return Caching.IsReady(AdTypes::Rewarded); }
    /// One covers the game or is about to.
    bool IsAdShowing() const;
    /// The same for a video, until it has paid.
    bool IsVideoShowing() const;

    void CacheVideo() { Caching.Cache(AdTypes::Rewarded); }
    void CacheInterstitials() { Caching.Cache(AdTypes::Interstitial); }
    /// For whoever wants a video where none is ready.
    void EnsureVideoCaching()
    {
        if (initialized)
            Caching.EnsureCaching(AdTypes::Rewarded);
    }

    void ApplyRemotePriority(const QString& text);

    AdNetworks Networks;
    AdCaching Caching{Networks};
    /// Only reported: ads are shown in a fixed order.
    std::vector<AdProviderType> rewardedPriority = ParseAdPriority({});
    /// Until then no ad is shown.
    bool initialized = false;

protected:
    void Start() override;
    void Update() override;
    void OnApplicationPause(bool isPaused) override;

private:
    void StartKeepingAdsReady();
    Routine KeepAdsReady();

    void OnShowAd(CoreEntity request);
    void ShowVideoOrSayWhyNot(const Action& callback);
    void ShowInterstitial(const Action& callback, bool isOnlyCached);
    void ShowCached(AdTypes type, const Action& callback);
    void Show(const AdProvider& provider, const LoadedAd& ad, const Action& callback, const Action& cacheNextAd);
    /// Says whether it had one.
    bool ShowAdivery(AdTypes type, const Action& callback);
    /// Asks every network for an interstitial at once. Shows that of Adivery, or else the first.
    Routine ShowAdiveryOrFirstLoadedInterstitial(Action callback);
    void ChangeShowingAds(AdTypes type, int change);
    /// Keeps the overlay up until a video opens, and after it until it has paid: what it pays for is often sold for gems too.
    void ShowLoadingAroundVideo();
    void ShowLoadingAtOnce();
    void SaveResources();

    std::map<AdTypes, int> _showingAds{{AdTypes::Rewarded, 0}, {AdTypes::Interstitial, 0}};
    std::optional<LoadingHold> _loadingOverlay;
    Routine _keepingAdsReady;

    bool _isPaused = false;
    int _frameRateBeforePause = 60;
};
