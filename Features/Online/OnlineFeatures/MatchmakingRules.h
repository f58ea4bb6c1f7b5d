#pragma once

#include "Features/Online/OnlineFeatures/Components.h"

#include <optional>

/// What the steps of a search ask about the chosen table.
namespace MatchmakingRules {

/// Of entries that each hold a version and a value: the value for the running version, else the one for "0.0.0".
std::optional<QString> ValueForThisVersion(const QString& entries, QChar entrySeparator, QChar fieldSeparator);

/// The room server keeps tables of Charbarg only, so in the other games the opponent is always the computer.
OnlinePvpModes PairingMode();

/// The computer may take the other seat, posing as a person.
bool MayMeetBot();

/// Sets `AppSettings.AppVersion`, by which rooms are matched. At the offline table it does nothing.
void SetAppVersionFromVariantAndTable();

} // namespace MatchmakingRules
