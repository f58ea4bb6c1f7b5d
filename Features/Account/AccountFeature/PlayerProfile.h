#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Economy/Catalogues/Components.h"

#include <QHash>
#include <QString>

/// Reads and changes the player's profile on this device. `Data` and `Statistics` use the back ends' names for the values.
namespace PlayerProfile {

QHash<QString, QString> Data();
QHash<QString, int> Statistics();

/// Returns the ids of the player's avatar, title and border in the format in which accounts store them: "avatar|title|border".
QString AvatarUrl();

/// Returns the profile's values of this kind. `known` contains the values that `SyncState` has stored, or nothing. If the profile has no
/// end date for the Plus membership ("PlusDate"), uses the known one. Also uses the known total of purchases ("ShopPurchase") if it is
/// higher, because a merged total may not have been applied to the profile yet.
Json ValuesToSync(SyncState::Kind kind, const Json& known);
/// Sets the player's name. Also sets the avatar and border, if the player owns them.
void ApplyLooks(const Json& looks);
void ApplyReceipts(const QString& entries);
/// Takes back the coins and gems for achievements that have been rewarded twice. An achievement is rewarded twice if a new installation
/// rewards it before it knows that the account has already received the reward.
void RevokeDoubleRewards(const Json& remote, const Json& base, const Json& local);
/// Returns whether a request such as `IncreaseCredit` or `UnlockItem` hasn't been applied to the profile yet.
bool HasUnsettledChanges();

} // namespace PlayerProfile
