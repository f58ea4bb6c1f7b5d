#pragma once

#include "Features/Contexts.h"

/// Music is heard.
struct SettingMusic {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Sound effects are heard.
struct SettingSound {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Rude stickers and chat texts are offered, shown and heard.
struct SettingBadWords {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Special effects are shown.
struct SettingSpecialParticles {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
