#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The game modes that the server has disabled, joined by "-", or "AllAllowed" if there are none.
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// For the profile that is shown: the player's progress at each table, in the format of `TablesSevice::ProgressRecord`.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
