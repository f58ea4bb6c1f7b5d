#pragma once

#include "Features/Online/OnlineFeatures/Components.h"

#include <optional>

/// Determines who can be the opponent at the chosen table.
namespace MatchmakingRules {

/// Returns the value for the running version of the application. Each entry has a version and a value. If there is no entry for the
/// running version, the entry for "0.0.0" is used.
std::optional<QString> ValueForThisVersion(const QString& entries, QChar entrySeparator, QChar fieldSeparator);

/// Returns whether opponents are people, the computer or both. Only Charbarg can be played against people, because the room server
/// supports no other game. `MayMeetBot` can still exclude the computer, for example in tournaments.
OnlinePvpModes PairingMode();

/// Returns whether the opponent may be the computer, disguised as a person.
bool MayMeetBot();

/// Sets `AppSettings.AppVersion` to the game variant, followed by the suffix of the table's mode. Players with different values aren't
/// matched, unless the back end has the setting "IgnoreGameVariantForNow". Does nothing at the offline table.
void SetAppVersionFromVariantAndTable();

} // namespace MatchmakingRules
