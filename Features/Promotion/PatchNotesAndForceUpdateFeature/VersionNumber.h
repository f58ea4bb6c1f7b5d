#pragma once

#include "Features/Common/SharedServices/WholeNumbers.h"

#include <optional>
#include <QString>

/// The digits of a version without its dots: 2.3.10 is 2310, and so 2.10 is older than 2.9.1.
inline std::optional<int> PatchVersionNumber(QString version)
{
    return WholeNumber(version.remove('.'));
}
