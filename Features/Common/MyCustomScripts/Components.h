#pragma once

#include "Features/Contexts.h"

/// Set while an open window blocks touches on the cards.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};

/// Set while the player's Plus membership is active. Some windows only open for members.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Sends an event to analytics. For modules that `Promotion` depends on, because they can't call `AnalyticsService` themselves.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Makes the windows that contain a tip show a new one.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
