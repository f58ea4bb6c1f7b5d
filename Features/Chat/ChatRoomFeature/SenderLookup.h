#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Opens the profile of the player who sent a message.
namespace SenderLookup {

void OpenProfile(const RoomMessage& row);
/// Opens the profile at once, so that an administrator can use the moderator tools without waiting for the back end. Shows the
/// administrator's own avatar, card back and title, because it doesn't load the sender's. Does nothing if the player isn't an
/// administrator.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
