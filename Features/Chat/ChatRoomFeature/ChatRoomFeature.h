#pragma once

#include "Features/Contexts.h"

/// The public chat room: its settings, joining it and receiving its messages. Messages in the room of the player's group are received here
/// too.
struct ChatRoomFeature : Feature {
    ChatRoomFeature();
};

/// Reads the settings and the colours of the room from the title data.
struct RoomSettingsMiniFeature : Feature {
    RoomSettingsMiniFeature();
};

/// Checks whether the player may enter the room, and joins it.
struct JoinRoomMiniFeature : Feature {
    JoinRoomMiniFeature();
};

/// The reason for checking whether the public room is open. The Persian message about a closed room ends with this number, so that support
/// can identify the case. The number is one higher if the title data have no settings for the room.
enum class RoomVisit { AfterBan = 1, WithoutBan = 3, BanUnchecked = 5, PaidMessage = 7 };

/// Returns whether the room is open. If it isn't, shows a message to the player.
bool IsRoomOpenOrSayWhy(RoomVisit visit);

/// Creates rows from received messages, and runs received commands.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
