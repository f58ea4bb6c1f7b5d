#pragma once

#include "Features/Economy/BundlesFeature/Components.h"

/// Sells the current bundle. The player can pay with coins, gems or money, or by watching several videos. A purchased bundle can't be
/// bought again.
namespace BundlesService {

/// The preference that stores when the player last watched a video for a bundle.
inline constexpr auto WatchTimeKey = "BundleVideoWatchDateTime";

/// The days of Plus membership that are included if the bundle is paid for with gems or money.
inline constexpr int PlusDays = 30;
constexpr bool IsPlusIncludedFor(BundleUnlockType payment)
{
    return payment == BundleUnlockType::Gem || payment == BundleUnlockType::RealMoney;
}

/// Returns the current bundle (`CurrentActiveBundle`), or null if there is none.
const BundlePackage* CurrentBundle();
bool IsCurrentBundleUnlocked();
/// Returns whether the player has ever unlocked the bundle.
bool IsOwned(const BundlePackage& package);
/// Returns when the bundle's sale ends: at its `ExpirationDate`, or earlier if another bundle replaces it.
VlDateTime EndOfSale(const BundlePackage& package);
/// Returns the seconds until the player may watch the next video for the bundle, or 0 if they may watch it now. They must wait four hours
/// between two videos that count towards the same bundle.
int SecondsToNextVideo();

void OnWatchVideoClicked();
/// Asks the player to confirm the purchase. The next two functions handle the answer.
void AskWhetherToPay(BundleUnlockType payment);
void OnAreYouSureYesClicked();
void OnAreYouSureNOClicked();

/// Gives the player the current bundle. The caller handles the payment.
void UnlockCurrentBundle(BundleUnlockType payment);

/// Sends an analytics event. In the parameters, "%1" stands for the current bundle's id. `LogOnceWithBundleId` sends the event only once
/// for each bundle on this device. It stores in the preference `key` that the event was sent.
void LogWithBundleId(const QString& event);
void LogOnceWithBundleId(const QString& key, const QString& event);

} // namespace BundlesService
