#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The name under which others see the player.
struct MyName {
    using Kind = Core<Unique>;
    QString Value;
};
