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

/// Checks at the back end whether the sender of a moderator's command is one. An impostor is ignored for a while.
struct ModeratorCheck {
    using Kind = Core<>;
    QString SenderId;
    bool IsImpostor = false;
};

inline bool IsAnyModerator()
{
    return core.Is<Moderator>() || core.Has<ChatModerator>();
}
