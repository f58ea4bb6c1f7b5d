#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The disabled game modes, such as "Quick" or "Tournament", joined by "-". The list comes from the back end's settings for all players.
/// The value is "AllAllowed" until a list has been received.
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// The level and wins at each table, for the player whose chat profile was opened last. Uses the format of `TablesSevice::ProgressRecord`.
/// Doesn't exist if the data wasn't loaded, for example because the profile came from Nakama.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
