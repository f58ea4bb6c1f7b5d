#include "Features/Promotion/AdFeature/ShowBannerOnThisPanel.h"

#include "Engine/Answer.h"
#include "Engine/Configuration.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

static constexpr int bannerRetries = 9;

static Ask<LoadedAd, QString> AskForBanner()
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
}

void ShowBannerOnThisPanel::LoadAd()
{
    if (core.Is<PlusAccount>())
        return;
    DestroyBannerView();
    _loading = LoadBanner();
}

Routine ShowBannerOnThisPanel::LoadBanner()
{
    auto banner = co_await AskForBanner();
    while (!banner) {
        DebugService::Log("BannerViewOnOnAdFailedToLoad: " + banner.Error);
        if (++counter > bannerRetries)
            co_return DebugService::LogError("NOT loading again: " + QString::number(counter));
        DebugService::Log("loading again: " + QString::number(counter));
        banner = co_await AskForBanner();
    }
    DebugService::Log("BannerViewOnOnAdLoaded");
    if (IsOnChatRoom)
        co_await Seconds(0.5f);
    _banner = *banner;
    emit changed();
}

void ShowBannerOnThisPanel::DestroyBannerView()
{
    if (!_loading.IsRunning() && BannerHeight() == 0)
        return;
    DebugService::Log("Destroying banner view.");
    _loading.Stop();
    _banner = {};
    emit changed();
}
