/*
 * Handles the sale of the bundle that `CurrentActiveBundle` names. The player either watches
 * rewarded videos, whose number is kept in `BundleVideoProgress`, or picks a payment, which is
 * stored as `RequestBundleUnlocked` until they confirm or decline. Both the videos and the
 * purchases given a callback here end in `UnlockCurrentBundle`. It adds `BundleUnlocked`, and
 * `BundlesFeature` reacts to that by granting the contents and recording the bundle as owned.
 */
#include "Features/Economy/BundlesFeature/BundlesService.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Coins.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace BundlesService {

static constexpr int secondsBetweenVideos = 4 * 3600;

// Looks up the package by the offered ID. Returns null if no bundle is offered or no package has
// that ID, so callers must check this or `IsForSale` before dereferencing.
const BundlePackage* CurrentBundle()
{
    if (const auto* current = core.Find<CurrentActiveBundle>())
        for (const auto entity : core.All<BundlePackage>())
            if (entity.Get<BundlePackage>().Id == current->Id)
                return entity.Find<BundlePackage>();
    return nullptr;
}

bool IsCurrentBundleUnlocked()
{
    return core.Holder<CurrentActiveBundle>().Has<BundleUnlocked>();
}

bool IsOwned(const BundlePackage& package)
{
    // The preference is a list such as "0_3_12". Comparing whole parts keeps bundle 1 from
    // matching the 12.
    return Preferences::Text(PrefsKeys::UnlockedBundlesKey, "0").split('_').contains(QString::number(package.Id));
}

// Returns when the offer really ends, which is earlier than the expiration date if a bundle with
// precedence takes over. For example, a sale from 1 February to 2 March ends on 1 March if an
// unowned bundle created earlier goes on sale that day.
VlDateTime EndOfSale(const BundlePackage& package)
{
    auto end = package.ExpirationDate;
    const auto packagesInCreationOrder = core.All<BundlePackage>();
    for (const auto entity : packagesInCreationOrder) {
        const auto& packageWithPrecedence = entity.Get<BundlePackage>();
        // Bundles created later never displace this one, since the first match in creation order
        // is offered.
        if (packageWithPrecedence.Id == package.Id)
            break;
        const auto willReplacePackage = packageWithPrecedence.ActivationDate > package.ActivationDate && !IsOwned(packageWithPrecedence);
        if (willReplacePackage)
            end = std::min(end, packageWithPrecedence.ActivationDate);
    }
    return end;
}

static bool IsForSale()
{
    return CurrentBundle() && !IsCurrentBundleUnlocked();
}

int SecondsToNextVideo()
{
    // The first video never has to wait, even if a watch time is left over from a previous bundle.
    const auto isFirstVideo = ValueOf<BundleVideoProgress>(core.Holder<CurrentActiveBundle>()) == 0;
    if (isFirstVideo || !Preferences::Has(WatchTimeKey))
        return 0;
    const auto lastVideo = PlayfabTimeService::Parse(Preferences::Text(WatchTimeKey));
    const auto secondsSince = VlDateTime::Now().Subtract(lastVideo);
    // One hour after a video, 14400 - 3600 leaves 10800 seconds. After five hours the difference
    // is negative and becomes 0. A watch time in the future can't give more than the full four
    // hours.
    return static_cast<int>(std::clamp<qint64>(secondsBetweenVideos - secondsSince, 0, secondsBetweenVideos));
}

static void OnVideoWatched()
{
    // Checked again although `OnWatchVideoClicked` did so, because the bundle may have been
    // unlocked or the wait may have begun since the ad was requested.
    if (!IsForSale() || SecondsToNextVideo() > 0)
        return;
    core.Replace<ProfileChangePending>();
    const auto bundle = core.Holder<CurrentActiveBundle>();
    const auto videosWatched = bundle.Get<BundleVideoProgress>().step + 1;
    LogWithBundleId("BU_%1_Vid_Watched");
    LogWithBundleId("BU_%1_Vid_Prog_" + QString::number(videosWatched));
    bundle.Replace<BundleVideoProgress>(videosWatched);
    // With a cap of 5 and 4 videos counted so far, this video brings the count to 5 and unlocks
    // the bundle without a confirmation.
    if (videosWatched >= CurrentBundle()->VideoProgressCap)
        UnlockCurrentBundle(BundleUnlockType::Video);
    Preferences::Set(WatchTimeKey, VlDateTime::Now().ToNewString());
}

void OnWatchVideoClicked()
{
    if (!IsForSale())
        return;
    if (SecondsToNextVideo() == 0) {
        LogWithBundleId("BU_%1_Vid_Req");
        core.Create<ShowAd>(AdTypes::Rewarded, OnVideoWatched);
        return;
    }
    LogWithBundleId("BU_%1_Vid_Cd");
    Say({"شما می توانید هر چهار ساعت یک بار از این گزینه استفاده کنید. لطفا بعدا سر بزنید",
            "this feature is only available once per 4 hours. please visit later.",
            "هذه الميزة متاحة مرة واحدة فقط كل 4 ساعات. يرجى الزيارة لاحقا."},
        {.Seconds = 5});
}

void AskWhetherToPay(BundleUnlockType payment)
{
    if (!IsForSale())
        return;
    // Paying with coins lowers the balance before the bundle's own coins are added, so the check
    // for room is skipped.
    const auto willPriceMakeRoomForCoins = payment == BundleUnlockType::Coin;
    if (willPriceMakeRoomForCoins || Coins::FitOrSayWhy(CurrentBundle()->Coins))
        core.Replace<RequestBundleUnlocked>(payment);
}

void OnAreYouSureYesClicked()
{
    if (!IsForSale() || !core.Has<RequestBundleUnlocked>())
        return;
    const auto payment = core.Get<RequestBundleUnlocked>().UnlockType;
    const auto unlockBundle = [payment] { UnlockCurrentBundle(payment); };
    // Gems and coins pass `unlockBundle` on to the purchase. The real-money branch doesn't, so
    // nothing here unlocks the bundle in that case. Any remaining payment type is charged in
    // coins.
    if (payment == BundleUnlockType::Gem)
        MarketsService::instance().PurchaseItemFromPlayfabWithGem(unlockBundle, CurrentBundle()->GemPrice);
    else if (payment == BundleUnlockType::RealMoney)
        ZarinpalShop::OnProductClicked(ZarinpalShop::CurrentBundleProduct);
    else
        ServerBalance::SpendCoins(CurrentBundle()->CoinPrice, unlockBundle);
}

void OnAreYouSureNOClicked()
{
    core.Destroy<RequestBundleUnlocked>();
}

// Does nothing to a bundle that is already unlocked, so a repeated call doesn't grant the contents
// twice. The pending request is removed in either case.
void UnlockCurrentBundle(BundleUnlockType payment)
{
    if (IsForSale())
        core.Holder<CurrentActiveBundle>().Replace<BundleUnlocked>(payment);
    core.Destroy<RequestBundleUnlocked>();
}

// The event must contain `%1`, which becomes the bundle's ID: "BU_%1_Vid_Req" is logged as
// "BU_3_Vid_Req" for bundle 3. Without a current bundle, nothing is logged.
void LogWithBundleId(const QString& event)
{
    if (const auto* package = CurrentBundle())
        AnalyticsService::LogEvent(event.arg(package->Id));
}

void LogOnceWithBundleId(const QString& key, const QString& event)
{
    const auto* package = CurrentBundle();
    // The key includes the ID as well, so each bundle has its own mark and a new bundle is logged
    // again.
    if (!package || Preferences::Has(key.arg(package->Id)))
        return;
    Preferences::Set(key.arg(package->Id), 1);
    LogWithBundleId(event);
}

} // namespace BundlesService
