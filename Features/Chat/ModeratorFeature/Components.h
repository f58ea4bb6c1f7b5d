#pragma once

#include "Features/Contexts.h"

#include <QStringList>

/// The player is an administrator.
struct Moderator {
    using Kind = Core<Unique, AnyEvent>;
};

/// The player keeps order in the chat room.
struct ChatModerator {
    using Kind = Core<Unique, AnyEvent>;
    int Level = 0;
};

/// The ids of the administrators.
struct ModeratorsList {
    using Kind = Core<Unique>;
    QStringList ModeratorsPlayfabIds;
};

/// Somebody who has sent what only a moderator may, and is no administrator. The back end is asked about him once. If he
/// is none, he is not heard again for a while.
struct ModeratorCheck {
    using Kind = Core<>;
    QString SenderId;
    bool HasFailed = false;
};

inline bool IsAnyModerator()
{
    return core.Is<Moderator>() || core.Has<ChatModerator>();
}
