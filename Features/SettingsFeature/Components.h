#pragma once

#include "Features/Contexts.h"

/// Special effects are shown.
struct SettingSpecialParticles {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
