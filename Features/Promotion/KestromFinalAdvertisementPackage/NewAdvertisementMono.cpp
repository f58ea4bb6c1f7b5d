#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdConsent.h"

#include <mutex>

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

/// The first network with an ad wins. They may answer on any thread.
class Race {
public:
    using Action = NewAdvertisementMono::Action;

    explicit Race(std::size_t attempts) : pending(attempts) { }

    /// An attempt has ended, with the means to show its ad or without.
    void Finish(const Action& show = {})
    {
        const std::scoped_lock lock(gate);
        --pending;
        if (!winner)
            winner = show;
    }
    /// Nothing while it goes on, and no action if nobody has an ad.
    std::optional<Action> Outcome()
    {
        const std::scoped_lock lock(gate);
        return winner || pending == 0 ? std::optional(winner) : std::nullopt;
    }

private:
    std::mutex gate;
    std::size_t pending;
    Action winner;
};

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
    // The daily reward and the offers wait for a video.
    Listen<Added<InternetAvailable>>(core, [this] { EnsureVideoCaching(); });
    Listen<Added<TitleData>>(
        core, [this](CoreEntity backend) { ApplyRemotePriority(backend.Get<TitleData>().value.value("NewAdPriority2025")); });
}

void NewAdvertisementMono::RequestConsent()
{
    if (!_consent.IsRunning())
        _consent = StartAdMob();
}

Routine NewAdvertisementMono::StartAdMob()
{
    co_await AdmobInitlize(Networks.AdMob);
    initialized = true;
    CacheVideo();
    CacheInterstitials();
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
    // Not every network tells of a loaded ad.
    if (initialized && !core.Is<VideoAdReadyToShow>() && IsVideoInChach())
        core.Set<VideoAdReadyToShow>();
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
        // A silent network takes a minute of the start.
        if (isVideo)
            SayThereIsNoVideo();
        return RequestConsent();
    }
    if (!callback)
        callback = [] { DebugService::Log("Action was null, it is ok!"); };

    // A video comes after the interstitial on the screen, but not after another video: a double tap would be paid twice.
    const auto isTooMuch = isVideo ? _adsUp[type] > 0 || Networks.Screen.Has(AdScreen::Kind::Video) : IsAdUp();
    if (!isVideo && core.Has<PlusMembershipExpirationTime>()) {
        DebugService::Log("Plus Account, no ad...");
    } else if (isTooMuch) {
        if (!isVideo)
            callback();
    } else if (Caching.IsReady(type)) {
        ShowCached(type, callback);
    } else if (isOnlyCached) {
        callback();
    } else {
        Caching.EnsureCaching(type);
        isVideo ? SayThereIsNoVideo() : Keep(RunRace(callback));
    }
}

bool NewAdvertisementMono::IsAdUp() const
{
    return Networks.Screen.IsTaken() || std::ranges::any_of(_adsUp, [](const auto& ads) { return ads.second > 0; });
}

void NewAdvertisementMono::ShowCached(AdTypes type, const Action& callback)
{
    for (const auto* provider : AdProvider::CachedFor(type)) {
        const auto ad = Caching.Ads.find(provider->Type);
        if (ad == Caching.Ads.end())
            continue;
        return Show(*provider, ad->second, callback, [=, this](bool wasShown) {
            Caching.Ads.erase(provider->Type);
            Caching.Cache(type);
            if (type == AdTypes::Rewarded && !wasShown)
                SayThereIsNoVideo();
            if (type == AdTypes::Interstitial && wasShown)
                callback();
        });
    }
    if (ShowAdivery(type, callback))
        Caching.PrepareAdivery(type);
    else
        Caching.EnsureCaching(type);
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
    provider.In(Networks).Show(ad, events);
}

/// Adivery tells nothing of its ad, so the callback doesn't wait for it.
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
    const auto providers = AdProvider::CachedFor(AdTypes::Interstitial);
    const auto race = std::make_shared<Race>(providers.size());
    const auto goOn = [callback](bool wasShown) {
        if (wasShown)
            callback();
    };
    for (const auto* provider : providers) {
        const auto enter = [=, this](const LoadedAd& ad) { race->Finish([=, this] { Show(*provider, ad, {}, goOn); }); };
        provider->In(Networks).Load(provider->Format, provider->Unit(), enter, [race](const QString&) { race->Finish(); });
    }
    co_await Caching.WaitForAdivery(AdTypes::Interstitial);
    if (ShowAdivery(AdTypes::Interstitial, callback))
        co_return;

    for (const auto end = Clock::Now() + patience; !race->Outcome() && Clock::Now() < end;)
        co_await NextFrame();
    const auto show = race->Outcome().value_or(callback);
    show ? show() : callback();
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
