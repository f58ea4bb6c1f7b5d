#pragma once

#include "Features/Contexts.h"

/// Joins the public chat room and receives its messages. Also receives messages from the player's group chat.
struct ChatRoomFeature : Feature {
    ChatRoomFeature();
};

/// Reads the room's settings and name colours from the title data (the back end's settings for all players).
struct RoomSettingsMiniFeature : Feature {
    RoomSettingsMiniFeature();
};

/// Joins the public chat room if the player may enter it, opens the room's page when the player presses its button, and leaves the room if
/// the player is banned.
struct JoinRoomMiniFeature : Feature {
    JoinRoomMiniFeature();
};

/// What the player is doing when `IsRoomOpenOrSayWhy` is called:
///
/// - `AfterBan`: entering the room after a ban that has ended.
/// - `WithoutBan`: entering the room without a ban on record.
/// - `BanUnchecked`: entering the room while logged in only to the alternative back end, which doesn't store bans.
/// - `PaidMessage`: sending a message that costs gems.
///
/// If the room is closed, the Persian message to the player ends with the enum value, as a code for the support team. The code is one
/// higher if the room's settings are missing.
enum class RoomVisit { AfterBan = 1, WithoutBan = 3, BanUnchecked = 5, PaidMessage = 7 };

/// Returns whether the room is open. If not, shows a message to the player.
bool IsRoomOpenOrSayWhy(RoomVisit visit);

/// Creates rows from the messages in chat rooms. Also runs commands that arrive as messages, such as a moderator's mute.
struct ReceiveRowsMiniFeature : Feature {
    ReceiveRowsMiniFeature();
};
