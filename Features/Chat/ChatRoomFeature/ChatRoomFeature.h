#pragma once

#include "Features/Contexts.h"

/// The public chat room: its settings, joining it and receiving its messages. This feature also receives the messages in the room of the
/// player's group.
struct ChatRoomFeature : Feature {
    ChatRoomFeature();
};

/// Reads the room's settings and name colours from the back end's title data, which are settings for all players.
struct RoomSettingsMiniFeature : Feature {
    RoomSettingsMiniFeature();
};

/// Joins the room if the player may enter it, and leaves it if they are banned.
struct JoinRoomMiniFeature : Feature {
    JoinRoomMiniFeature();
};

/// The situation in which `IsRoomOpenOrSayWhy` is called. If the room is closed, the Persian message ends with this number, so that
/// support can identify the situation. The number is one higher if the room's settings are missing.
enum class RoomVisit { AfterBan = 1, WithoutBan = 3, BanUnchecked = 5, PaidMessage = 7 };

/// Returns whether the room is open. If not, shows a message to the player.
bool IsRoomOpenOrSayWhy(RoomVisit visit);

/// Creates rows from received messages, and runs received commands.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
