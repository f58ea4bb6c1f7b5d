#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Loads the public data of a row's sender into `ShowPublicChatRoomProfile`.
namespace SenderLookup {

void OpenProfile(const RoomMessage& row);
/// Opens the sender's profile without loading it, for administrators only. Shows the administrator's own avatar, card back and title as
/// placeholders.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
