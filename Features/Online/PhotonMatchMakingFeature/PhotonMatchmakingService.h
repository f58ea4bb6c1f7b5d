#pragma once

#include <QString>

/// What a search asks of the room server.
namespace PhotonMatchmakingService {

/// Only the name lets friends in. A room for strangers is closed and hidden until `OpenRoom`.
void CreateRoom(const QString& name);
void JoinRandomRoom();
void JoinSpecificRoom(const QString& name);

void OpenRoom();
void CloseRoom();

} // namespace PhotonMatchmakingService
