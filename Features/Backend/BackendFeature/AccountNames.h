#pragma once

#include "Features/Backend/BackendFeature/BackendUserDataService.h"

namespace AccountNames {

/// What a new installation calls the player. A number follows.
inline const QString GuestPrefix = "بازيکن مهمان ";

inline bool IsOfGuest(const QString& name)
{
    return name.isEmpty() || name.startsWith(GuestPrefix);
}

/// The user data with the names that the player has given up, and what stands between them.
inline constexpr auto FormerNamesKey = "FormerNames", NameSeparator = "║";

/// The last ones, oldest first.
inline QStringList FormerNames()
{
    return BackendUserDataService::Stored(FormerNamesKey).split(NameSeparator, Qt::SkipEmptyParts);
}

} // namespace AccountNames
