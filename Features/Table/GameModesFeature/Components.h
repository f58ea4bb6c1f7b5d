#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The disabled modes, such as "Quick" or "Tournament", joined by "-". They are loaded from the title data, the settings for all players.
/// Contains "AllAllowed" until a list has been received.
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// The table progress of the player whose chat profile was opened last, in the format of `TablesSevice::ProgressRecord`. Doesn't exist if
/// the progress wasn't loaded, for example because the profile came from Nakama.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
