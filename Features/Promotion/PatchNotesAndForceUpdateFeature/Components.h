#pragma once

#include "Features/Contexts.h"

#include <QString>

struct PatchNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString PatchNumber;
    /// The notes, joined by "/".
    QString PatchNote;
};

/// The changes in the new version that the player is asked to install.
struct UpdateNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString Notes;
};
