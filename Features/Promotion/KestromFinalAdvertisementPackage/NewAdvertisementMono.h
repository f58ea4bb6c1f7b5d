#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCaching.h"

/// Shows ads from three networks in response to `ShowAd` requests. Also lowers the frame rate and frees memory when the application is
/// paused. `Main.qml` declares this object after the modules, so that the modules handle the pause first.
class NewAdvertisementMono : public SceneObject, public Singleton<NewAdvertisementMono> {
    Q_OBJECT
    QML_ELEMENT

public:
    using Action = std::function<void()>;

    explicit NewAdvertisementMono(QQuickItem* parent = nullptr);

    bool IsVideoInChach() const { return Caching.IsReady(AdTypes::Rewarded); }
    /// Returns whether a full-screen ad or the consent form is on the screen or about to open. May stay true for a moment after an ad is
    /// closed.
    bool IsAdShowing() const;
    /// Returns whether a video is on the screen or about to open. If the player has earned its reward, stays true until they have received
    /// it.
    bool IsVideoShowing() const;

    void CacheVideo() { Caching.Cache(AdTypes::Rewarded); }
    void CacheInterstitials() { Caching.Cache(AdTypes::Interstitial); }
    /// Starts loading a video if none is ready. Call this when a feature needs a video.
    void EnsureVideoCaching()
    {
        if (initialized)
            Caching.EnsureCaching(AdTypes::Rewarded);
    }

    void ApplyRemotePriority(const QString& text);

    AdNetworks Networks;
    AdCaching Caching{Networks};
    /// The order of the ad providers in the back end's settings. It is only logged, and has no effect on the ads.
    std::vector<AdProviderType> rewardedPriority = ParseAdPriority({});
    /// No videos or interstitials are shown until this is true.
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
    /// Shows an ad from Adivery, or returns false if Adivery has none.
    bool ShowAdivery(AdTypes type, const Action& callback);
    /// Requests an interstitial from every network at once. Shows Adivery's ad or, if there is none, the first ad loaded by another
    /// network.
    Routine ShowAdiveryOrFirstLoadedInterstitial(Action callback);
    void ChangeShowingAds(AdTypes type, int change);
    /// Shows the loading overlay until a requested video appears, and between the end of the video and the reward. Otherwise, the player
    /// could also buy the reward for gems in the meantime.
    void ShowLoadingAroundVideo();
    void ShowLoadingAtOnce();
    void SaveResources();

    std::map<AdTypes, int> _showingAds{{AdTypes::Rewarded, 0}, {AdTypes::Interstitial, 0}};
    std::optional<LoadingHold> _loadingOverlay;
    Routine _keepingAdsReady;

    bool _isPaused = false;
    int _frameRateBeforePause = 60;
};
