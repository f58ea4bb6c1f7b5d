#pragma once

#include "Platform/NakamaClient.h"

namespace NakamaSettings {

/// Returns the Nakama server to use in this run of the application. This is the server in `configuration.ini`, unless a back end or the
/// realtime server has sent another one.
Nakama::Settings OfThisStart();

/// Parses "scheme_host_port_key". Returns nothing if one of the four parts is missing or invalid.
std::optional<Nakama::Settings> Parse(const QString& text);

} // namespace NakamaSettings
