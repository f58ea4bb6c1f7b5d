#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Economy/Catalogues/Components.h"

#include <QHash>
#include <QString>

/// Reads and changes the player's profile on this device, under the names that the back ends use.
namespace PlayerProfile {

QHash<QString, QString> Data();
QHash<QString, int> Statistics();

/// Returns the player's looks in the form in which accounts and leaderboards store them: "avatar|title|border".
QString AvatarUrl();

/// Returns all values that the back ends store. Takes a value from `known` instead if the profile's may be out of date.
Json ValuesToSync(SyncState::Kind kind, const Json& known);
/// Sets the player's name. Also sets the avatar and border, if the player owns them.
void ApplyLooks(const Json& looks);
void ApplyReceipts(const QString& entries);
/// Takes back the rewards of achievements that were rewarded twice. This happens if a new installation rewards an achievement before it
/// knows that the account has already received the reward.
void RevokeDoubleRewards(const Json& remote, const Json& base, const Json& local);
/// Returns whether a reward or charge has been requested but isn't in the profile yet.
bool HasUnsettledChanges();

} // namespace PlayerProfile
