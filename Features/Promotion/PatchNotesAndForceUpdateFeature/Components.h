#pragma once

#include "Features/Contexts.h"

#include <QString>

struct PatchNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString PatchNumber;
    /// The notes, joined by "/".
    QString PatchNote;
};

/// What the version has that the player is asked to update to.
struct UpdateNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString Notes;
};
