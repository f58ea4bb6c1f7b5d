#pragma once

#include <QString>

/// Lets the studio's realtime server choose the back end of the next start, and the server of Nakama.
namespace BackendEmergencyScript {

/// The message is "nameΩvalue" parts joined by '∞'. It redirects logins: pass on only what the server itself has sent.
void ReadMirrorEmergencyBackendMessage(const QString& message);

/// The message as it may be logged: without the value that holds the server key.
QString WithoutSecrets(const QString& message);

} // namespace BackendEmergencyScript
