#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

/// Loads what is public of a row's sender, for `ShowPublicChatRoomProfile`.
namespace SenderLookup {

/// Nothing for a notice.
void OpenProfile(const RoomMessage& row);
/// For administrators: at once and without loading anything, in their own looks.
void OpenProfileAtOnce(const RoomMessage& row);

} // namespace SenderLookup
