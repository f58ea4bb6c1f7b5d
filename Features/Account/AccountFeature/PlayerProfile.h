#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Economy/Catalogues/Components.h"

#include <QHash>
#include <QString>

/// What the device knows of the player, under the names by which the back ends keep it.
namespace PlayerProfile {

QHash<QString, QString> Data();
QHash<QString, int> Statistics();

/// What the player wears, as accounts and boards have it: "avatar|title|border".
QString AvatarUrl();

/// Returns all values that the back ends store. Where the profile may be out of date, it returns the known ones.
Json ValuesToSync(SyncState::Kind kind, const Json& known);
/// The player has this name, and wears what of it he owns.
void ApplyLooks(const Json& looks);
void ApplyReceipts(const QString& entries);
/// A new installation pays for achievements before it knows its account, which may have been paid for the same.
void RevokeDoubleRewards(const Json& remote, const Json& base, const Json& local);
/// Something was granted or charged that is not in the profile yet.
bool HasUnsettledChanges();

} // namespace PlayerProfile
