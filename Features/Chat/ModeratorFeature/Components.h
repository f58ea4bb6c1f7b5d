#pragma once

#include "Features/Contexts.h"

#include <QStringList>

/// Set if the player is an administrator of the application. Not to be confused with `ChatModerator`.
struct Moderator {
    using Kind = Core<Unique, AnyEvent>;
};

/// Set if the player has been chosen as a moderator of the public chat room, even if they have declined the role.
struct ChatModerator {
    using Kind = Core<Unique, AnyEvent>;
    int Level = 0;
};

/// The ids of the administrators. Moderators of the public chat room aren't listed.
struct ModeratorsList {
    using Kind = Core<Unique>;
    QStringList ModeratorsPlayfabIds;
};

/// A back end lookup to verify that the sender of a moderator command, such as a mute, is a moderator. If they aren't, their further
/// moderator commands are ignored for a minute.
struct ModeratorCheck {
    using Kind = Core<>;
    QString SenderId;
    bool IsImpostor = false;
};

inline bool IsAnyModerator()
{
    return core.Is<Moderator>() || core.Has<ChatModerator>();
}
