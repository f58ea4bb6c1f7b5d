#pragma once

#include "Features/Contexts.h"

#include <QString>

struct PatchNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString PatchNumber;
    /// The notes, joined by "/".
    QString PatchNote;
};

/// The changes in the newest version, from the back end's settings (title data). Also set if that version is already installed.
struct UpdateNotes {
    using Kind = Core<Unique, AnyEvent>;
    QString Notes;
};
