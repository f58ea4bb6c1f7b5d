#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Economy/Catalogues/Components.h"

#include <QHash>
#include <QString>

/// Reads and changes the player's profile on this device. Values have the same names as on the back ends.
namespace PlayerProfile {

QHash<QString, QString> Data();
QHash<QString, int> Statistics();

/// Returns the player's avatar, title and border in the format in which accounts and leaderboards store them: "avatar|title|border".
QString AvatarUrl();

/// Returns the profile's values of this kind. `known` contains the values that `SyncState` has stored, or nothing. In two cases, the value
/// from `known` is returned: the end of the Plus membership if the profile has none, and the total of purchases if the profile's is lower,
/// because a merged total may not have been applied to the profile yet.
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
