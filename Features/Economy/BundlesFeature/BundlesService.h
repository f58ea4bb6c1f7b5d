#pragma once

#include "Features/Economy/BundlesFeature/Components.h"

/// The ways to the bundle on sale. Once it is the player's they do nothing.
namespace BundlesService {

/// When the last video was watched.
inline constexpr auto WatchTimeKey = "BundleVideoWatchDateTime";

/// Days of Plus that come with a bundle which is paid for with gems or money.
inline constexpr int PlusDays = 30;
constexpr bool IsPlusIncludedFor(BundleUnlockType payment)
{
    return payment == BundleUnlockType::Gem || payment == BundleUnlockType::RealMoney;
}

/// Null while none is on sale.
const BundlePackage* CurrentBundle();
bool IsCurrentBundleUnlocked();
/// Whether the player has unlocked it, now or in an earlier year.
bool IsOwned(const BundlePackage& package);
/// The end of its sale, or the beginning of a bundle that then takes its place.
VlDateTime EndOfSale(const BundlePackage& package);
/// How long it takes until the next video may be watched, which is one in four hours.
int SecondsToNextVideo();

void OnWatchVideoClicked();
/// The player picks a way to pay, and then confirms it or not.
void AskWhetherToPay(BundleUnlockType payment);
void OnAreYouSureYesClicked();
void OnAreYouSureNOClicked();

/// Gives the player the bundle, after he has paid for it.
void UnlockCurrentBundle(BundleUnlockType payment);

/// Tells analytics, with the id of the bundle for "%1"; the second only once on this device.
void LogWithBundleId(const QString& event);
void LogOnceWithBundleId(const QString& key, const QString& event);

} // namespace BundlesService
