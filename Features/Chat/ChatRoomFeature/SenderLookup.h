#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Opens the profile of the player who sent a message.
namespace SenderLookup {

void OpenProfile(const RoomMessage& row);
/// Opens the profile without loading it, for administrators only. Shows the administrator's own avatar, card back and title as
/// placeholders.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
