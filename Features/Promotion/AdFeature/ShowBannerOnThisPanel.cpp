/*
 * Loads a banner whenever `Panel` opens and publishes it as the `WindowBanner` in `core`, from
 * which every object of this class reads its height and motif. Opening leads through `LoadAd` and
 * the routine `LoadBanner` to `ShrinkContentFor`. Closing stops a load that is still running but
 * leaves the published banner in place.
 */
#include "Features/Promotion/AdFeature/ShowBannerOnThisPanel.h"

#include "Engine/Answer.h"
#include "Engine/Configuration.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

static constexpr int bannerRetries = 9;

// Wraps the two callbacks of the ad network in one result that `LoadBanner` can await, for the
// first request as well as for retries.
static Task<LoadedAd, QString> RequestBanner()
{
    DebugService::Log("Creating banner view");
    const auto unit
        = AdvertisementService::instance().IsTestMode ? Configuration::Text("Ads/AdmobTestBanner") : AdUnitOfThisGame("Ads/AdmobBanner");
    DebugService::Log("Loading banner ad.");
    return Ask<LoadedAd, QString>(
        [&unit](auto succeed, auto fail) { NewAdvertisementMono::instance().Networks.AdMob.Load(AdFormat::Banner, unit, succeed, fail); });
}

void ShowBannerOnThisPanel::Start()
{
    connect(Panel, &MyCustomPanel::actionAfterOpen, this, [this] {
        DebugService::Log("banner.LoadAd(): " + Panel->objectName());
        LoadAd();
    });
    connect(Panel, &MyCustomPanel::actionBeforeClose, this, &ShowBannerOnThisPanel::DestroyBannerView);
    // `PlusAccount` is in this list because `CurrentBanner` returns an empty banner for Plus
    // members. The height drops to 0 although `WindowBanner` itself hasn't changed.
    Listen<Added<WindowBanner>, Removed<WindowBanner>, Added<PlusAccount>>(core, [this] { emit changed(); });
}

void ShowBannerOnThisPanel::LoadAd()
{
    if (core.Is<PlusAccount>())
        return;
    // Stops the previous load first, so that two loads of the same window can't both publish a
    // banner.
    DestroyBannerView();
    _hasBannerView = true;
    _loading = LoadBanner();
}

Routine ShowBannerOnThisPanel::LoadBanner()
{
    auto banner = co_await RequestBanner();
    while (!banner) {
        DebugService::Log("BannerViewOnOnAdFailedToLoad: " + banner.Error);
        ++_failedLoadsInThisRun;
        // Failures 1 to 9 each lead to another request, and the tenth ends the routine. The count
        // belongs to the object and isn't reset by a success or by closing the window. Once the
        // limit is passed, each opening makes a single request and gives up if it fails.
        if (_failedLoadsInThisRun > bannerRetries) {
            // Gives the reserved space back in all windows, since they share this component.
            core.Destroy<WindowBanner>();
            co_return DebugService::LogError("NOT loading again: " + QString::number(_failedLoadsInThisRun));
        }
        DebugService::Log("loading again: " + QString::number(_failedLoadsInThisRun));
        banner = co_await RequestBanner();
    }
    if (IsOnChatRoom) {
        constexpr float secondsUntilChatCanShrink = 0.5f;
        // If the window closes during this wait, `DestroyBannerView` stops the routine and the new
        // banner isn't published.
        co_await Seconds(secondsUntilChatCanShrink);
        DebugService::Log("HEIGHT IS: " + QString::number(Panel->height()));
        DebugService::Log("banner HEIGHT IS: " + QString::number(banner->Height));
    } else {
        DebugService::Log("BannerViewOnOnAdLoaded");
    }
    ShrinkContentFor(*banner);
}

/// Stores the banner, so that all windows with a `PanelBanner` make room for it. Its height isn't scaled to the safe area, because on a
/// desktop the safe area is the whole window.
void ShowBannerOnThisPanel::ShrinkContentFor(const LoadedAd& banner)
{
    DebugService::LogError(QString("banner h: %1, Screen.safeArea.height: %2, Screen.height: %2, portionOfSafeAreaHeight: 1")
            .arg(banner.Height)
            .arg(window() ? window()->height() : 0));
    core.Replace<WindowBanner>(banner.Height, banner.Motif);
}

void ShowBannerOnThisPanel::DestroyBannerView()
{
    // The window also closes when no load was started, for example for Plus members. The flag
    // makes such calls, and repeated ones, do nothing.
    if (!_hasBannerView)
        return;
    _hasBannerView = false;
    DebugService::Log("Destroying banner view.");
    _loading.Stop();
}
