#pragma once

#include "Features/Contexts.h"

/// Set while touches on the cards are blocked, for example by an open window.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};

/// Set if the player has a Plus membership. If the membership expires while the application is running, this stays set until the next
/// start. Some features are only available to members.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Sends an event to analytics. The Common module uses this instead of `AnalyticsService`, because it can't depend on the Promotion
/// module, which contains that service.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Makes every `TipView` choose a new random tip for the player.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
