#pragma once

#include "Features/Contexts.h"

/// The public room: its settings, the way in, and what is said there and in the group's room.
struct ChatRoomFeature : Feature {
    ChatRoomFeature();
};

/// Reads the title data.
struct RoomSettingsMiniFeature : Feature {
    RoomSettingsMiniFeature();
};

/// Checks who may enter, and asks the relay for the room.
struct JoinRoomMiniFeature : Feature {
    JoinRoomMiniFeature();
};

/// Says whether the room is open, and tells the player if it isn't. The digit in that text tells support by which way he came; it
/// is one higher if the title data have no settings of the room.
bool IsRoomOpenOrSayWhy(int closedDigit);

/// Turns messages into rows, and carries out commands.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
