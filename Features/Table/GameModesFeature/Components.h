#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The disabled game modes, joined by "-". They are loaded from the title data, the settings for all players. Contains "AllAllowed" until
/// a list has been received.
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// The table progress of the player whose profile was opened last, in the format of `TablesSevice::ProgressRecord`. Doesn't exist if the
/// profile came from Nakama.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
