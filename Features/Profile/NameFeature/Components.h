#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The name that other players see.
struct MyName {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

struct MyEmail {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// A request to change the player's name, which may cost gems.
struct RenameRequest {
    using Kind = Core<>;
    QString Name;
};

/// Exists while the player is buying a new name.
struct RenameInProgress {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

/// A name was rejected. `Character` is the forbidden character, " " if the name was blank, or empty if PlayFab rejected the name.
struct NameContainsBadCharacters {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString Character;
};

struct EmailInputFieldValue {
    using Kind = Core<DestroyedAfterFrame>;
    QString Value;
};
