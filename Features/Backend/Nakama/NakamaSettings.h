#pragma once

#include "Platform/NakamaClient.h"

namespace NakamaSettings {

/// The server of `configuration.ini`, unless the studio has named another since.
Nakama::Settings OfThisStart();

/// Reads "scheme_host_port_key"; nothing if any of the four is missing or unusable.
std::optional<Nakama::Settings> Parse(const QString& text);

} // namespace NakamaSettings
