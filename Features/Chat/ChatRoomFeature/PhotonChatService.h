#pragma once

#include <QString>

/// The chat's connection to the realtime server. There is no server yet.
namespace PhotonChatService {

inline bool IsConnected()
{
    return false;
}

/// Starts to connect.
inline void JoinServer() { }

inline void SendPublicMessage(const QString& /*message*/) { }

} // namespace PhotonChatService
