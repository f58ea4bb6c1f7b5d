#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The modes that the server has closed, joined by "-".
struct NotAllowedGameModes {
    using Kind = Core<Unique>;
    QString Modes;
};

/// The tables of the player whose profile is shown, as that player stores them.
struct TablesOnProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
