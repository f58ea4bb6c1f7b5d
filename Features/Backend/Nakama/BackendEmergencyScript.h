#pragma once

#include <QString>

/// Lets the studio's realtime server select the back end and the Nakama server for a client's next start. Only clients whose
/// `VelloranMirror::MyUniqueId` is "Emergency" accept these settings. The Ridad build ignores the selected back end, but uses the selected
/// Nakama server.
namespace BackendEmergencyScript {

/// Reads settings from a message such as "name1Ωvalue1∞name2Ωvalue2", and stores them. They can redirect logins, so the message must come
/// from the realtime server itself.
void ReadMirrorEmergencyBackendMessage(const QString& message);

/// Returns the message without Nakama's server key, so that it can be logged.
QString WithoutSecrets(const QString& message);

} // namespace BackendEmergencyScript
