/*
 * Shows ads on request and keeps the next ones loaded. Start listens for ShowAd requests, which
 * OnShowAd turns down until KeepAdsReady has started AdMob. After that it shows a cached ad or,
 * for interstitials, the first one that loads in time. Show and ShowAdivery raise a count in
 * _showingAds and lower it when the ad ends; the busy checks, the loading overlay and
 * InterstitialInProgress rest on that count. Earned, Closed and Failed are handled half a second
 * late, so an ad still counts as showing shortly after it has left the screen.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/FramePacer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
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
    // The count is kept in the preferences and isn't reset, so each video from the 100th on
    // requests the achievement again.
    if (watched >= videosForAchievement)
        core.Create<RequestAchievment>(videosAchievement);
}

void ReportRevenue(const AdRevenue& revenue, const char* format)
{
    // The amount arrives in millionths of the currency: 1,250,000 is reported as 1.25.
    AnalyticsService::LogEvent("RevenueAd",
        {{"value", static_cast<double>(revenue.Micros) / 1e6}, {"currency", revenue.Currency}, {"ad_platform", "AdMob"},
            {"ad_format", format}, {"precision", revenue.Precision}});
}

void DoAfterShortDelay(std::function<void()> action)
{
    GameController::DoActionWithDelay(0.5f, std::move(action));
}

// Wraps an action as an event handler that ignores the event's arguments and runs a copy of the
// action after the delay.
auto Delayed(const std::function<void()>& action)
{
    return [action](const auto&...) { DoAfterShortDelay(action); };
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
    StartKeepingAdsReady();
    // Loads a video in advance, because the daily reward and some offers only appear when a video is ready.
    Listen<Added<InternetAvailable>>(core, [this] { EnsureVideoCaching(); });
    Listen<Added<TitleData>>(
        core, [this](CoreEntity backend) { ApplyRemotePriority(backend.Get<TitleData>().value.value("NewAdPriority2025")); });
}

void NewAdvertisementMono::StartKeepingAdsReady()
{
    // OnShowAd calls this for each request that comes too early. Without the check, every such
    // request would restart the routine and with it the start of AdMob.
    if (!_keepingAdsReady.IsRunning())
        _keepingAdsReady = KeepAdsReady();
}

Routine NewAdvertisementMono::KeepAdsReady()
{
    // Requests new ads after 50 minutes, because the networks refuse to show ads that are an hour old. An ad that Adivery has already
    // loaded isn't replaced.
    constexpr double maxAdAge = 50 * 60;
    // Requests are turned down until this returns. It also returns after an error, so ads are
    // requested in that case too.
    co_await AdmobInitlize(Networks.AdMob);
    initialized = true;
    while (true) {
        CacheVideo();
        CacheInterstitials();
        // Counts the time the device slept as well as the time of the frames, because ads keep
        // aging while the application isn't drawing.
        for (double adAge = 0; adAge <= maxAdAge; adAge += Clock::DeltaTime() + Clock::SleptSeconds())
            co_await NextFrame();
    }
}

void NewAdvertisementMono::ApplyRemotePriority(const QString& text)
{
    // An empty text keeps the current order. Parsing it would reset the order to that of the
    // provider table.
    if (text.isEmpty())
        return;
    rewardedPriority = ParseAdPriority(text);
    DebugService::Log("New rewarded priority applied remotely: " + NamesOf(rewardedPriority));
}

void NewAdvertisementMono::Update()
{
    // Runs before the overlay check, so that the overlay follows the card as it is in this frame.
    Networks.Screen.Step(Clock::DeltaTime());
    ShowLoadingAroundVideo();
    // Polls until a video is loaded, because Adivery doesn't report when it has loaded one.
    if (initialized && !core.Is<VideoAdReadyToShow>() && IsVideoInChach())
        core.Set<VideoAdReadyToShow>();
}

void NewAdvertisementMono::ShowLoadingAroundVideo()
{
    const auto isAdVisible = Networks.Screen.Shown() != nullptr;
    // True in the gaps where a video counts as showing but no card is visible: before it opens,
    // and in the half second between its closing and the handling of that event.
    const auto isJustBeforeOrAfterVideo = IsVideoShowing() && !isAdVisible;
    if (!isJustBeforeOrAfterVideo)
        _loadingOverlay.reset();
    else if (!_loadingOverlay)
        ShowLoadingAtOnce();
}

void NewAdvertisementMono::ShowLoadingAtOnce()
{
    _loadingOverlay.emplace();
    core.RunListenersNow<GlobalLoading>();
}

void NewAdvertisementMono::OnShowAd(CoreEntity request)
{
    DebugService::Log("OnShowAd 1");
    // Copied out of the request, because the entity is destroyed before they are used.
    auto [type, callback] = request.Get<ShowAd>();
    const auto isOnlyCached = request.Is<ShowOnlyCached>();
    const auto isVideo = type == AdTypes::Rewarded;
    request.Destroy();
    if (!initialized) {
        DebugService::Log("OnShowAd 2");
        // AdMob is still starting, which can take about a minute.
        if (isVideo)
            SayThereIsNoVideo();
        return StartKeepingAdsReady();
    }
    // Later code calls the callback without checking it, so a null one is replaced.
    if (!callback)
        callback = [] { DebugService::Log("Action was null, it is ok!"); };
    if (isVideo)
        ShowVideoOrSayWhyNot(callback);
    else
        ShowInterstitial(callback, isOnlyCached);
}

void NewAdvertisementMono::ShowVideoOrSayWhyNot(const Action& callback)
{
    // Ignores further requests during a video, because a double tap could earn the reward twice. A video requested during an interstitial
    // is shown after it.
    if (IsVideoShowing())
        return;
    if (Caching.IsReady(AdTypes::Rewarded))
        return ShowCached(AdTypes::Rewarded, callback);
    // Starts loading while the player reads the message, so a later attempt can succeed.
    Caching.EnsureCaching(AdTypes::Rewarded);
    SayThereIsNoVideo();
}

void NewAdvertisementMono::ShowInterstitial(const Action& callback, bool isOnlyCached)
{
    if (core.Has<PlusMembershipExpirationTime>())
        return DebugService::Log("Plus Account, no ad...");
    // A second ad is never put on top of the first; the caller goes on as if its interstitial were
    // over.
    if (IsAdShowing())
        return callback();
    if (Caching.IsReady(AdTypes::Interstitial))
        return ShowCached(AdTypes::Interstitial, callback);
    // Such a caller doesn't want to wait for a network, so it goes on at once.
    if (isOnlyCached)
        return callback();
    Caching.EnsureCaching(AdTypes::Interstitial);
    // Detached because the routine waits over many frames, long after this method has returned.
    ShowAdiveryOrFirstLoadedInterstitial(callback).Detach();
}

bool NewAdvertisementMono::IsAdShowing() const
{
    // The count covers ads that don't occupy the screen at the moment, such as one whose closing
    // is still being handled.
    return Networks.Screen.IsTaken() || std::ranges::any_of(_showingAds, [](const auto& ads) { return ads.second > 0; });
}

// Exists is tested first because this static object can be asked while there is no mediator.
static const Busy ad(Busy::Ad, [] { return NewAdvertisementMono::Exists() && NewAdvertisementMono::instance().IsAdShowing(); });

bool NewAdvertisementMono::IsVideoShowing() const
{
    // Uses at because the method is const. It throws if the map has no entry for rewarded ads, so
    // that entry must exist from the beginning.
    return Networks.Screen.Has(AdScreen::Kind::Video) || _showingAds.at(AdTypes::Rewarded) > 0;
}

void NewAdvertisementMono::ShowCached(AdTypes type, const Action& callback)
{
    // Takes the first provider of the table that has a cached ad. Adivery gets its turn only if
    // there is none.
    for (const auto* provider : AdProvider::CacheableFor(type)) {
        const auto ad = Caching.Ads.find(provider->Type);
        if (ad == Caching.Ads.end())
            continue;
        // Runs when the ad has ended, so the entry stays in the cache while the ad is showing.
        // Meanwhile the checks in ShowVideoOrSayWhyNot and ShowInterstitial keep it from being
        // shown again.
        const auto cacheNextAd = [=, this] {
            Caching.Ads.erase(provider->Type);
            Caching.Cache(type);
        };
        return Show(*provider, ad->second, callback, cacheNextAd);
    }
    const auto isAdiveryShown = ShowAdivery(type, callback);
    if (isAdiveryShown)
        Caching.PrepareAdivery(type);
    else
        Caching.EnsureCaching(type);
}

void NewAdvertisementMono::Show(const AdProvider& provider, const LoadedAd& ad, const Action& callback, const Action& cacheNextAd)
{
    const auto isVideo = provider.AdType == AdTypes::Rewarded;
    // Takes back the +1 below. For each ad shown, exactly one of Closed and Failed must arrive, or
    // the count would no longer return to zero.
    const auto endAd = [=, this, &provider] {
        ChangeShowingAds(provider.AdType, -1);
        cacheNextAd();
    };
    AdEvents events;
    // For a video the callback is the reward, so it runs when the reward is earned; closing the
    // video early doesn't run it. For an interstitial it runs on closing.
    events.Earned = Delayed([=, &provider] {
        callback();
        if (provider.Network == AdProvider::AdMob)
            CountWatchedVideo();
    });
    events.Closed = Delayed([=] {
        endAd();
        if (!isVideo)
            callback();
    });
    events.Failed = Delayed([=] {
        endAd();
        if (isVideo)
            SayThereIsNoVideo();
    });
    // Handled without delay. The provider is an entry of the static table, so the reference stays
    // valid however late the revenue is reported.
    if (provider.RevenueFormat)
        events.Paid = [&provider](const AdRevenue& revenue) { ReportRevenue(revenue, provider.RevenueFormat); };
    ChangeShowingAds(provider.AdType, +1);
    provider.NetworkIn(Networks).Show(ad, events);
}

bool NewAdvertisementMono::ShowAdivery(AdTypes type, const Action& callback)
{
    // On an error neither the count nor the callback is touched, so the caller can still try
    // something else with the same callback.
    const auto error = Networks.Adivery.Show(AdProvider::AdiveryFor(type).Unit());
    if (error)
        return false;
    ChangeShowingAds(type, +1);
    // No closing event of Adivery is used here. Half a second after a successful Show the ad
    // counts as ended and the callback runs, for videos and interstitials alike.
    const auto assumeAdHasEnded = [=, this] {
        ChangeShowingAds(type, -1);
        if (type == AdTypes::Interstitial)
            CacheInterstitials();
        callback();
    };
    DoAfterShortDelay(assumeAdHasEnded);
    return true;
}

namespace {

// The state shared by the loads and the routine that waits for them. Each callback holds a shared
// pointer to it, so an answer that comes after the routine has ended still finds it.
struct LoadingRace {
    std::size_t StillLoading;
    const AdProvider* Winner = nullptr;
    LoadedAd Ad;
};

std::shared_ptr<LoadingRace> LoadInterstitialsOfAll(AdNetworks& networks)
{
    const auto providers = AdProvider::CacheableFor(AdTypes::Interstitial);
    const auto race = std::make_shared<LoadingRace>(providers.size());
    for (const auto* provider : providers) {
        const auto onLoaded = [=](const LoadedAd& ad) {
            --race->StillLoading;
            // Only the first ad is kept. Later ones lower the number of open loads and are
            // dropped, without going into the cache.
            if (race->Winner)
                return;
            race->Winner = provider;
            race->Ad = ad;
        };
        const auto onFailed = [=](const QString&) { --race->StillLoading; };
        provider->LoadAd(networks, onLoaded, onFailed);
    }
    return race;
}

} // namespace

// Takes the callback by value, because the routine goes on after the caller's reference may have
// ended.
Routine NewAdvertisementMono::ShowAdiveryOrFirstLoadedInterstitial(Action callback)
{
    constexpr float maxSecondsToLoad = 10;
    const auto race = LoadInterstitialsOfAll(Networks);
    // Adivery has priority: even if another network has already won the race, its ad waits until
    // Adivery has loaded or its 6 seconds are over. With the 10 seconds below, the player waits
    // about 16 seconds at most.
    co_await Caching.WaitForAdivery(AdTypes::Interstitial);
    const auto isAdiveryShown = ShowAdivery(AdTypes::Interstitial, callback);
    if (isAdiveryShown)
        co_return;
    const auto deadline = Clock::Now() + maxSecondsToLoad;
    // Ends with the first ad, when all loads have failed, or at the deadline. In the last two
    // cases the callback runs without an ad.
    while (!race->Winner && race->StillLoading > 0 && Clock::Now() < deadline)
        co_await NextFrame();
    // The winner's ad came from the race and not from the cache, so nothing has to be removed or
    // reloaded when it ends.
    const auto keepCachedAds = [] { };
    if (race->Winner)
        Show(*race->Winner, race->Ad, callback, keepCachedAds);
    else
        callback();
}

void NewAdvertisementMono::ChangeShowingAds(AdTypes type, int change)
{
    _showingAds[type] += change;
    // Recomputed after every change, so the component holds until the last interstitial has ended.
    core.Set<InterstitialInProgress>(_showingAds[AdTypes::Interstitial] > 0);
}

void NewAdvertisementMono::OnApplicationPause(bool isPaused)
{
    // Only the first of several pause events may save the frame rate. At 60, a second one would
    // save the paused rate of 10, and resuming would leave the application at 10.
    const auto wasPaused = std::exchange(_isPaused, isPaused);
    if (isPaused && !wasPaused)
        SaveResources();
    else if (!isPaused)
        FramePacer::TargetFrameRate = _frameRateBeforePause;
}

void NewAdvertisementMono::SaveResources()
{
    _frameRateBeforePause = FramePacer::TargetFrameRate;
    FramePacer::TargetFrameRate = pausedFrameRate;
    auto* engine = qmlEngine(this);
    // Either can be missing, for example when the item isn't in a window.
    if (engine && window()) {
        // Qt loads the released graphics resources again when they are next needed, so this costs
        // time on return but no content.
        window()->releaseResources();
        engine->collectGarbage();
    }
}
