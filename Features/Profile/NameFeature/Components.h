#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The name under which others see the player.
struct MyName {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// Where the player can be written to.
struct MyEmail {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// The player wants this name, and pays for it.
struct RenameRequest {
    using Kind = Core<>;
    QString Name;
};

/// From the request until it is paid for or refused.
struct RenameInProgress {
    using Kind = Core<Unique, AnyRemovedEvent>;
};

/// A name was refused: for this character, for being blank (" "), or for being taken (empty).
struct NameContainsBadCharacters {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString Character;
};

/// What the player has typed as an address.
struct EmailInputFieldValue {
    using Kind = Core<DestroyedAfterFrame>;
    QString Value;
};
