#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The list of disabled game modes from the title data, joined by "-". Contains "AllAllowed" until a list has been received.
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// The progress at each table of the player whose profile was opened last, in the format of `TablesSevice::ProgressRecord`.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
