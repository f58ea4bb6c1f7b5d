#pragma once

#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

/// What a search asks of the room server.
namespace PhotonMatchmakingService {

void CreateRoom(const QString& name);
// These two ask half a second later, unless the search has ended by then.
void JoinRandomRoom();
void JoinSpecificRoom(const QString& name);

/// A room for strangers is hidden and closed for its first two seconds.
void MakeRoomJoinableAfterDelay();
/// Closes and hides the room, if there is one.
void CloseRoom();

/// Stops every step of a search that has not come to a match.
void EndSearch();

} // namespace PhotonMatchmakingService
