#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

constexpr int pausedFrameRate = 10;
constexpr int videosAchievement = 58;
constexpr int videosForAchievement = 100;

void SayThereIsNoVideo()
{
    Say({"در حال حاضر تبلیغی برای نمایش وجود ندارد. لطفا چند ثانیه بعد تلاش کنید، در این زمان ما تلاش می کنیم تا یک تبلیغ پیدا کنیم!",
            "No video available at this time, please try again later while we try to find an ad for you!",
            "لا يوجد فيديو متاح في هذا الوقت، يرجى المحاولة مرة أخرى لاحقًا بينما نحاول العثور على إعلان لك!"},
        5);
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

Routine AfterHalfASecond(std::function<void()> action)
{
    co_await Seconds(0.5f);
    action();
}

} // namespace

NewAdvertisementMono::NewAdvertisementMono(QQuickItem* parent) : SceneObject(parent)
{
    Networks.Link.Address = Configuration::Text("Ads/Address");
}

void NewAdvertisementMono::Start()
{
    StartNetworks();
    Listen<Added<ShowAd>>(core, [this](CoreEntity request) { OnShowAd(request); });
    RequestConsent();
    Listen<Added<TitleData>>(
        core, [this](CoreEntity backend) { ApplyRemotePriority(backend.Get<TitleData>().value.value("NewAdPriority2025")); });
}

void NewAdvertisementMono::Update()
{
    Networks.Screen.Step(Clock::DeltaTime());
}

void NewAdvertisementMono::OnShowAd(CoreEntity request)
{
    DebugService::Log("OnShowAd 1");
    auto [type, callback] = request.Get<ShowAd>();
    const auto isOnlyCached = request.Is<ShowOnlyCached>();
    request.Destroy();
    if (!initialized) {
        DebugService::Log("OnShowAd 2");
        return RequestConsent();
    }
    if (!callback)
        callback = [] { DebugService::Log("Action was null, it is ok!"); };

    const auto isVideo = type == AdTypes::Rewarded;
    if (!isVideo && core.Has<PlusMembershipExpirationTime>()) {
        DebugService::Log("Plus Account, no ad...");
    } else if (_adsUp[AdTypes::Rewarded] + _adsUp[AdTypes::Interstitial] > 0) {
        // One ad at a time, or a double tap would be paid twice.
        if (!isVideo)
            callback();
    } else if (IsReady(type)) {
        ShowCached(type, callback);
    } else if (isOnlyCached) {
        callback();
    } else if (isVideo) {
        SayThereIsNoVideo();
        EnsureCaching(type);
    } else {
        EnsureCaching(type);
        Keep(RunRace(callback));
    }
}

bool NewAdvertisementMono::IsAdUp() const
{
    return Networks.Screen.IsTaken() || std::ranges::any_of(_adsUp, [](const auto& ads) { return ads.second > 0; });
}

bool NewAdvertisementMono::IsReady(AdTypes type) const
{
    return Networks.Adivery.IsLoaded(AdProvider::AdiveryFor(type).Unit())
        || std::ranges::any_of(_cache, [type](const auto& slot) { return AdProvider::Of(slot.first).Serves == type; });
}

void NewAdvertisementMono::ShowCached(AdTypes type, const Action& callback)
{
    for (const auto* provider : AdProvider::CachedFor(type)) {
        if (!_cache.contains(provider->Type))
            continue;
        return Show(*provider, _cache[provider->Type], callback, [=, this](bool wasShown) {
            _cache.erase(provider->Type);
            Cache(type);
            if (wasShown && type == AdTypes::Interstitial)
                callback();
        });
    }
    if (ShowAdivery(type, callback))
        EnsureCaching(type);
    else
        PrepareAdivery(type);
}

void NewAdvertisementMono::Show(
    const AdProvider& provider, const LoadedAd& ad, const Action& reward, const std::function<void(bool)>& afterwards)
{
    const auto end = [this, &provider, afterwards](bool wasShown) {
        DoActionWithDelay([this, &provider, afterwards, wasShown] {
            CountAdsUp(provider.Serves, -1);
            afterwards(wasShown);
        });
    };
    const auto pay = [&provider, reward] {
        reward();
        if (provider.Network == AdProvider::AdMob)
            CountWatchedVideo();
    };
    AdEvents events;
    events.Earned = [this, pay] { DoActionWithDelay(pay); };
    events.Closed = [end] { end(true); };
    events.Failed = [end](const QString&) { end(false); };
    if (provider.RevenueFormat)
        events.Paid = [&provider](const AdRevenue& revenue) { ReportRevenue(revenue, provider.RevenueFormat); };
    CountAdsUp(provider.Serves, +1);
    NetworkOf(provider).Show(ad, events);
}

/// Adivery tells nothing of its ad, so the callback doesn't wait for it.
AdiveryNetwork::Error NewAdvertisementMono::ShowAdivery(AdTypes type, const Action& callback)
{
    if (auto error = Networks.Adivery.Show(AdProvider::AdiveryFor(type).Unit()))
        return error;
    CountAdsUp(type, +1);
    DoActionWithDelay([=, this] {
        CountAdsUp(type, -1);
        if (type == AdTypes::Interstitial)
            CacheInterstitials();
        callback();
    });
    return {};
}

void NewAdvertisementMono::CountAdsUp(AdTypes type, int change)
{
    _adsUp[type] += change;
    core.Set<InterstitialInProgress>(_adsUp[AdTypes::Interstitial] > 0);
}

void NewAdvertisementMono::DoActionWithDelay(Action action)
{
    Keep(AfterHalfASecond(std::move(action)));
}

void NewAdvertisementMono::Keep(Routine routine)
{
    std::erase_if(_routines, [](const Routine& kept) { return !kept.IsRunning(); });
    _routines.push_back(std::move(routine));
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
