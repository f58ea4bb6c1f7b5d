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

/// What the player wanted of the room. The notice that it is closed ends with this digit, for support. The digit is one higher if the
/// title data have no settings of the room.
enum class RoomVisit { AfterBan = 1, WithoutBan = 3, BanUnchecked = 5, PaidMessage = 7 };

/// Returns whether the room is open, and tells the player if it isn't.
bool IsRoomOpenOrSayWhy(RoomVisit visit);

/// Turns messages into rows, and carries out commands.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
