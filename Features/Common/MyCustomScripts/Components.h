#pragma once

#include "Features/Contexts.h"

/// A window is open that keeps fingers off the cards.
struct BlockObjectInteraction {
    using Kind = Core<Unique>;
};

/// The player's Plus membership is active. Some windows open for members only.
struct PlusAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// `AnalyticsService::SendCustomEvent` for those who can't call it.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

/// Asks for a fresh tip in the open windows that show one.
struct ShowTip {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
