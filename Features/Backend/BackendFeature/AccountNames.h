#pragma once

#include "Features/Backend/BackendFeature/BackendUserDataService.h"

namespace AccountNames {

/// The prefix of a player's default name. A random number is appended.
inline const QString GuestPrefix = "بازيکن مهمان ";

inline bool IsOfGuest(const QString& name)
{
    return name.isEmpty() || name.startsWith(GuestPrefix);
}

/// The user data key of the player's former names, and the separator between the names.
inline constexpr auto FormerNamesKey = "FormerNames", NameSeparator = "║";

/// Returns the player's former names, oldest first. Only the latest ones are stored.
inline QStringList FormerNames()
{
    return BackendUserDataService::Stored(FormerNamesKey).split(NameSeparator, Qt::SkipEmptyParts);
}

} // namespace AccountNames
