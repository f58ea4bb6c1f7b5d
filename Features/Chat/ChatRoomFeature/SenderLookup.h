#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Opens the profile of the player who sent a message.
namespace SenderLookup {

void OpenProfile(const RoomMessage& row);
/// Opens the sender's profile without waiting for the back end, so that an administrator can use the moderator tools at once. The
/// administrator's own avatar, card back and title are shown as placeholders. Does nothing if the player isn't an administrator.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
