#pragma once

#include <optional>
#include <QString>

/// The digits of a version without its dots: 2.3.10 is 2310, and so 2.10 is older than 2.9.1.
inline std::optional<int> PatchVersionNumber(QString version)
{
    auto isNumber = false;
    const auto number = version.remove('.').toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}
