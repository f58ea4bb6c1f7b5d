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
