#pragma once

#include "Features/Contexts.h"

/// Set while touches on the cards are blocked, for example by an open window.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};

/// Set while the player's Plus membership is active. Some windows only open for members.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Sends an event to analytics. Use this in modules that can't call `AnalyticsService` because `Promotion`, its module, depends on them.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Changes the tip in all windows that contain one.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
