#pragma once

#include <QString>

/// Lets the studio's realtime server select the back end and the Nakama server for the next start.
namespace BackendEmergencyScript {

/// Stores the settings in a message such as "name1Ωvalue1∞name2Ωvalue2". The settings can redirect logins, so only messages from the
/// realtime server itself may be passed.
void ReadMirrorEmergencyBackendMessage(const QString& message);

/// Returns the message without Nakama's server key, so that it can be logged.
QString WithoutSecrets(const QString& message);

} // namespace BackendEmergencyScript
