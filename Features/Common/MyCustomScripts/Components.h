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

/// Sends an event to analytics. For modules below `Promotion`, which can't call `AnalyticsService` themselves.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Requests a new tip in the open windows that show one.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
