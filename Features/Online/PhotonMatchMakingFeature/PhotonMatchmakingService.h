#pragma once

#include <QString>

/// Creates, joins, opens and closes rooms during the search for an opponent.
namespace PhotonMatchmakingService {

/// Creates a room. A room for friends can be joined only by its name. A room for strangers is closed and hidden until `OpenRoom` is
/// called.
void CreateRoom(const QString& name);
void JoinRandomRoom();
void JoinSpecificRoom(const QString& name);

void OpenRoom();
void CloseRoom();

} // namespace PhotonMatchmakingService
