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

/// Returns the profile's values of this kind. Two of them can come from `known` (the values stored by `SyncState`, if any):
///
/// - The end of the Plus membership ("PlusDate"), if the profile has none.
/// - The purchase total ("ShopPurchase"), if the stored total is higher. The profile's total may not be updated yet.
Json ValuesToSync(SyncState::Kind kind, const Json& known);
/// Sets the player's name. Also sets the avatar and border, if the player owns them.
void ApplyLooks(const Json& looks);
void ApplyReceipts(const QString& entries);
/// Deducts the extra coins and gems for achievements that were rewarded twice. This can happen in a new installation that hasn't received
/// the account's achievements yet.
void RevokeDoubleRewards(const Json& remote, const Json& base, const Json& local);
/// Returns whether a profile change, such as `IncreaseCredit` or `UnlockItem`, is still pending.
bool HasUnsettledChanges();

} // namespace PlayerProfile
