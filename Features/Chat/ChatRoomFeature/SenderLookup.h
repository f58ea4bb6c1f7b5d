#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Loads what is public of a row's sender, for `ShowPublicChatRoomProfile`.
namespace SenderLookup {

void OpenProfile(const RoomMessage& row);
/// For administrators. Loads nothing, and shows the administrator's own looks in place of the sender's.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
