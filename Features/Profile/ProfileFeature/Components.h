#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The user data entry "UserProfileData" of the player whose profile was opened last in the chat room. It contains their mini-game wins,
/// as in "TotalChatRoomMiniGameWon:5".
struct SelectedUserProfile {
    using Kind = Game<Unique, AnyEvent>;
    QString value;
};
