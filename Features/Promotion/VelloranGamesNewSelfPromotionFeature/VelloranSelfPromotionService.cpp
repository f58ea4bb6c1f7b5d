/*
 * Downloads the banner pictures as soon as their addresses are known, then answers
 * `ShowVelloranSelfPromotionBanner` requests. Requests that are due alternate between one of the
 * studio's own banners and an ad, and an ad also fills in when the own banners aren't ready. A
 * banner counts as being up while `Picture` isn't empty, so showing and hiding it come down to
 * setting and clearing that property.
 */
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/VelloranSelfPromotionService.h"

#include "Engine/WebPicture.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/WebAddress.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"

#include <QDesktopServices>

// Pages with these schemes are opened without having to pass the `WebAddress` check.
static const QStringList storeSchemes = {"market", "bazaar", "myket"};

void VelloranSelfPromotionService::Start()
{
    Listen<Added<VelloranSelfPromotionDataList>>(core, [this] {
        if (const auto& addresses = core.Get<VelloranSelfPromotionDataList>().DataList)
            DownloadPictures(*addresses);
    });
    Listen<Added<ShowVelloranSelfPromotionBanner>>(core, [this](CoreEntity request) { ShowBannerOrAd(request.Is<AdWasShown>()); });
    // Closes the banner when the player leaves the menu, for example because a match with a friend starts.
    Listen<Removed<OnMainMenu>>(core, [this] {
        // Without this check, leaving the menu would log a closed banner even if none was up.
        if (IsBannerUp())
            OnCloseClicked();
    });
}

void VelloranSelfPromotionService::DownloadPictures(const QStringList& addresses)
{
    _downloads = std::make_unique<Http>();
    // The list gets its full size before the first download is sent, because the callbacks store
    // their pictures by index.
    SpritesList.assign(addresses.size(), {});
    for (int index = 0; index < addresses.size(); ++index) {
        const auto address = WebAddress(addresses[index].trimmed());
        // The slot stays empty instead of being removed, so that the other pictures still line up
        // with their pages. A failed download leaves an empty slot too.
        if (address.isEmpty())
            continue;
        const auto storePicture = [this, index](const HttpResponse& response) {
            if (response.IsOk())
                SpritesList[index] = WebPicture::ToDataUrl(response.Body);
        };
        _downloads->Send({.Url = address, .TimeOut = 60}, storePicture);
    }
}

bool VelloranSelfPromotionService::IsBannerUp()
{
    return Exists() && !instance().Picture.isEmpty();
}

void VelloranSelfPromotionService::ShowBannerOrAd(bool wasAdShown)
{
    // Players with `PlusAccount` get neither banners nor ads from here, and their requests aren't
    // counted.
    if (!core.Has<VelloranSelfPromotionCurrentCounter>() || core.Is<PlusAccount>())
        return;
    const auto count = core.Get<VelloranSelfPromotionCurrentCounter>().Value + 1;
    core.Replace<VelloranSelfPromotionCurrentCounter>(count);
    const auto requestsPerBanner = core.Get<VelloranSelfPromotionBreakTimesToShow>().Value;
    const auto countAtFirstRequest = requestsPerBanner;
    const auto isFirstRequest = count == countAtFirstRequest;
    // With an interval of 0, the counter starts at -1, so the first request has count 0 and is
    // due, and later ones are not. The check for 0 also prevents a division by zero.
    const auto isBannerDue = isFirstRequest || (requestsPerBanner != 0 && count % requestsPerBanner == 0);
    if (!isBannerDue)
        return DebugService::Log("Self-promotion takes a break");

    const auto isOwnBannerShown = !_isAdNext && IsReadyOrLogWhy();
    if (isOwnBannerShown)
        ShowNextBanner();
    else if (!wasAdShown)
        AdvertisementService::ShowBannerAd();
    // After an own banner, the next due request is the ad's turn. In all other cases, the own
    // banner is tried next, even if `wasAdShown` meant that nothing was shown this time.
    _isAdNext = isOwnBannerShown;
}

bool VelloranSelfPromotionService::IsReadyOrLogWhy() const
{
    const auto reason = WhyNotReady();
    if (!reason.isEmpty())
        DebugService::Log(reason);
    return reason.isEmpty();
}

QString VelloranSelfPromotionService::WhyNotReady() const
{
    if (NewAdvertisementMono::Exists() && NewAdvertisementMono::instance().IsAdShowing())
        return "an ad covers the game";
    // Both lists exist by now, because `ShowBannerOrAd` first checks for the counter, which is set
    // after them.
    const auto& pictures = core.Get<VelloranSelfPromotionDataList>().DataList;
    const auto& pages = core.Get<VelloranSelfPromotionApplicationsUrlList>().DataList;
    if (!pictures)
        return "texture data list is null";
    if (!pages)
        return "url list is null";
    // Pictures and pages are matched by index, so lists of different lengths can't be paired.
    if (pages->size() != pictures->size())
        return "url list count isn't equal to texture data list";
    // A single missing picture holds back all own banners.
    if (std::ssize(SpritesList) != pictures->size() || std::ranges::any_of(SpritesList, &QUrl::isEmpty))
        return "some sprites didn't load properly";
    return {};
}

void VelloranSelfPromotionService::ShowNextBanner()
{
    // Must run only after `WhyNotReady` has found no obstacle, since both lists are then present
    // and equally long.
    const auto& pages = *core.Get<VelloranSelfPromotionApplicationsUrlList>().DataList;
    // Starts again at 0 if a newer list is shorter than the position reached. With three pages,
    // the order is 0, 1, 2, 0.
    _currentIndex = _nextIndex < pages.size() ? _nextIndex : 0;
    _nextIndex = (_currentIndex + 1) % static_cast<int>(pages.size());
    currentUrl = pages[_currentIndex];
    Picture = SpritesList[_currentIndex];
    emit changed();
    AnalyticsService::LogEvent("LarkspinBanner_Shown", {{QString::number(_currentIndex) + '_' + currentUrl, "1"}});
}

void VelloranSelfPromotionService::OnBannerClicked()
{
    const QUrl page(currentUrl.trimmed());
    const auto isStoreOrWebPage = storeSchemes.contains(page.scheme()) || !WebAddress(page.url()).isEmpty();
    if (isStoreOrWebPage)
        QDesktopServices::openUrl(page);
    // The banner closes even if its page wasn't opened.
    HideBanner("LarkspinBanner_Clicked", "");
}

void VelloranSelfPromotionService::OnCloseClicked()
{
    HideBanner("LarkspinBanner_Closed", "_");
}

void VelloranSelfPromotionService::HideBanner(const QString& event, const QString& separator)
{
    // The index and URL are kept, because the event below still needs them. For index 2, its
    // parameter name starts with "2_" when the banner is closed, and with "2" directly followed by
    // the URL when it is clicked.
    Picture.clear();
    emit changed();
    AnalyticsService::LogEvent(event, {{QString::number(_currentIndex) + separator + currentUrl, "1"}});
}
