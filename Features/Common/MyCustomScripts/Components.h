#pragma once

#include "Features/Contexts.h"

/// Blocks taps on the cards, for example while a window is open.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};

/// Set if the player has a Plus membership. Some features are only available to members. If the membership expires while the application
/// is running, this can stay set until the application exits.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Sends an event to analytics. The Common module uses this instead of `AnalyticsService`, because it can't depend on the Promotion
/// module, which contains that service.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Makes every `TipView` update its tip.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
