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

/// Tells the player if it is closed. The digit tells support which way he came: it is one higher without any settings.
bool CheckRoomIsOpen(int closedDigit);

/// Turns messages into rows, and carries out commands.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
