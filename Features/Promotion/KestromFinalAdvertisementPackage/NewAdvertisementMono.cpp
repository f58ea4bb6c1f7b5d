#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdConsent.h"

namespace {

constexpr int pausedFrameRate = 10;
constexpr int videosAchievement = 58;
constexpr int videosForAchievement = 100;

void SayThereIsNoVideo()
{
    Say({"در حال حاضر تبلیغی برای نمایش وجود ندارد. لطفا چند ثانیه بعد تلاش کنید، در این زمان ما تلاش می کنیم تا یک تبلیغ پیدا کنیم!",
            "No video available at this time, please try again later while we try to find an ad for you!",
            "لا يوجد فيديو متاح في هذا الوقت، يرجى المحاولة مرة أخرى لاحقًا بينما نحاول العثور على إعلان لك!"},
        {.Seconds = 5});
}

void CountWatchedVideo()
{
    const auto watched = Preferences::Int("VideoWatched") + 1;
    Preferences::Set("VideoWatched", watched);
    if (watched >= videosForAchievement)
        core.Create<RequestAchievment>(videosAchievement);
}

void ReportRevenue(const AdRevenue& revenue, const char* format)
{
    AnalyticsService::LogEvent("RevenueAd",
        {{"value", static_cast<double>(revenue.Micros) / 1e6}, {"currency", revenue.Currency}, {"ad_platform", "AdMob"},
            {"ad_format", format}, {"precision", revenue.Precision}});
}

void DoActionWithDelay(std::function<void()> action)
{
    GameController::DoActionWithDelay(0.5f, std::move(action));
}

} // namespace

NewAdvertisementMono::NewAdvertisementMono(QQuickItem* parent) : SceneObject(parent)
{
    Networks.Link.Address = Configuration::Text("Ads/Address");
}

void NewAdvertisementMono::Start()
{
    Caching.StartNetworks();
    Listen<Added<ShowAd>>(core, [this](CoreEntity request) { OnShowAd(request); });
    RequestConsent();
    // A video is loaded before anybody asks, as the daily reward and some offers appear only when one is ready.
    Listen<Added<InternetAvailable>>(core, [this] { EnsureVideoCaching(); });
    Listen<Added<TitleData>>(
        core, [this](CoreEntity backend) { ApplyRemotePriority(backend.Get<TitleData>().value.value("NewAdPriority2025")); });
}

void NewAdvertisementMono::RequestConsent()
{
    if (!_consent.IsRunning())
        _consent = KeepAdsReady();
}

Routine NewAdvertisementMono::KeepAdsReady()
{
    // The networks refuse to show what is an hour old.
    constexpr double freshness = 50 * 60;
    co_await AdmobInitlize(Networks.AdMob);
    initialized = true;
    while (true) {
        CacheVideo();
        CacheInterstitials();
        co_await Until([age = 0.0]() mutable { return (age += Clock::DeltaTime() + Clock::SleptSeconds()) > freshness; });
    }
}

void NewAdvertisementMono::ApplyRemotePriority(const QString& text)
{
    if (text.isEmpty())
        return;
    rewardedPriority = ParseAdPriority(text);
    DebugService::Log("New rewarded priority applied remotely: " + NamesOf(rewardedPriority));
}

void NewAdvertisementMono::Update()
{
    Networks.Screen.Step(Clock::DeltaTime());
    HoldAroundVideo();
    // Adivery doesn't tell when it has loaded an ad, so it is asked in every frame.
    if (initialized && !core.Is<VideoAdReadyToShow>() && IsVideoInChach())
        core.Set<VideoAdReadyToShow>();
}

void NewAdvertisementMono::HoldAroundVideo()
{
    const auto isDue = IsVideoShowing() && !Networks.Screen.Shown();
    if (isDue && !_videoHold) {
        _videoHold.emplace();
        // The overlay would hear of it in the next frame, and a tap can come before.
        core.RunListenersNow<GlobalLoading>();
    } else if (!isDue) {
        _videoHold.reset();
    }
}

void NewAdvertisementMono::OnShowAd(CoreEntity request)
{
    DebugService::Log("OnShowAd 1");
    auto [type, callback] = request.Get<ShowAd>();
    const auto isOnlyCached = request.Is<ShowOnlyCached>();
    const auto isVideo = type == AdTypes::Rewarded;
    request.Destroy();
    if (!initialized) {
        DebugService::Log("OnShowAd 2");
        // Ads aren't ready yet: if a network stays silent, the start takes a minute.
        if (isVideo)
            SayThereIsNoVideo();
        return RequestConsent();
    }
    if (!callback)
        callback = [] { DebugService::Log("Action was null, it is ok!"); };

    if (!isVideo && core.Has<PlusMembershipExpirationTime>())
        return DebugService::Log("Plus Account, no ad...");
    if (!isVideo && IsAdShowing())
        return callback();
    // A video comes after the interstitial on the screen, but not after another video: a double tap would be paid twice.
    if (isVideo && IsVideoShowing())
        return;
    if (Caching.IsReady(type))
        return ShowCached(type, callback);
    if (isOnlyCached)
        return callback();
    Caching.EnsureCaching(type);
    isVideo ? SayThereIsNoVideo() : RunRace(callback).Detach();
}

bool NewAdvertisementMono::IsAdShowing() const
{
    return Networks.Screen.IsTaken() || std::ranges::any_of(_adsUp, [](const auto& ads) { return ads.second > 0; });
}

static const Busy ad(Busy::Ad, [] { return NewAdvertisementMono::Exists() && NewAdvertisementMono::instance().IsAdShowing(); });

bool NewAdvertisementMono::IsVideoShowing() const
{
    return Networks.Screen.Has(AdScreen::Kind::Video) || _adsUp.at(AdTypes::Rewarded) > 0;
}

void NewAdvertisementMono::ShowCached(AdTypes type, const Action& callback)
{
    for (const auto* provider : AdProvider::CachedFor(type))
        if (const auto ad = Caching.Ads.find(provider->Type); ad != Caching.Ads.end())
            return Show(*provider, ad->second, callback, [=, this] {
                Caching.Ads.erase(provider->Type);
                Caching.Cache(type);
            });
    if (ShowAdivery(type, callback))
        Caching.PrepareAdivery(type);
    else
        Caching.EnsureCaching(type);
}

void NewAdvertisementMono::Show(const AdProvider& provider, const LoadedAd& ad, const Action& callback, const Action& afterwards)
{
    const auto end = [=, this, &provider](bool wasShown) {
        CountAdsUp(provider.Serves, -1);
        afterwards();
        if (provider.Serves == AdTypes::Interstitial && wasShown)
            callback();
        if (provider.Serves == AdTypes::Rewarded && !wasShown)
            SayThereIsNoVideo();
    };
    const auto pay = [=, &provider] {
        callback();
        if (provider.Network == AdProvider::AdMob)
            CountWatchedVideo();
    };
    AdEvents events;
    events.Earned = [pay] { DoActionWithDelay(pay); };
    events.Closed = [end] { DoActionWithDelay([end] { end(true); }); };
    events.Failed = [end](const QString&) { DoActionWithDelay([end] { end(false); }); };
    if (provider.RevenueFormat)
        events.Paid = [&provider](const AdRevenue& revenue) { ReportRevenue(revenue, provider.RevenueFormat); };
    CountAdsUp(provider.Serves, +1);
    provider.In(Networks).Show(ad, events);
}

/// Adivery doesn't tell how its ad ends, so the callback comes half a second after it has begun.
bool NewAdvertisementMono::ShowAdivery(AdTypes type, const Action& callback)
{
    if (Networks.Adivery.Show(AdProvider::AdiveryFor(type).Unit()))
        return false;
    CountAdsUp(type, +1);
    DoActionWithDelay([=, this] {
        CountAdsUp(type, -1);
        if (type == AdTypes::Interstitial)
            CacheInterstitials();
        callback();
    });
    return true;
}

Routine NewAdvertisementMono::RunRace(Action callback)
{
    constexpr float patience = 10;
    struct Race {
        std::size_t Running;
        Action ShowWinner;
    };
    const auto providers = AdProvider::CachedFor(AdTypes::Interstitial);
    const auto race = std::make_shared<Race>(providers.size());
    for (const auto* provider : providers) {
        const auto finish = [=, this](const LoadedAd& ad) {
            --race->Running;
            if (!race->ShowWinner)
                race->ShowWinner = [=, this] { Show(*provider, ad, callback, [] { }); };
        };
        provider->In(Networks).Load(provider->Format, provider->Unit(), finish, [race](const QString&) { --race->Running; });
    }
    co_await Caching.WaitForAdivery(AdTypes::Interstitial);
    if (ShowAdivery(AdTypes::Interstitial, callback))
        co_return;

    for (const auto end = Clock::Now() + patience; !race->ShowWinner && race->Running > 0 && Clock::Now() < end;)
        co_await NextFrame();
    race->ShowWinner ? race->ShowWinner() : callback();
}

void NewAdvertisementMono::CountAdsUp(AdTypes type, int change)
{
    _adsUp[type] += change;
    core.Set<InterstitialInProgress>(_adsUp[AdTypes::Interstitial] > 0);
}

void NewAdvertisementMono::OnApplicationPause(bool isPaused)
{
    const auto wasPaused = std::exchange(_isPaused, isPaused);
    if (!isPaused) {
        FramePacer::TargetFrameRate = targetFrameRateBeforePause;
    } else if (!wasPaused) {
        targetFrameRateBeforePause = std::exchange(FramePacer::TargetFrameRate, pausedFrameRate);
        if (auto* engine = qmlEngine(this); engine && window()) {
            window()->releaseResources();
            engine->collectGarbage();
        }
    }
}
