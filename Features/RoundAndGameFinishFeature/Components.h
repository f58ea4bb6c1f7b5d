#pragma once

#include "Features/Contexts.h"

/// The score screen of the round, or of the whole game, is shown.
struct OnRoundFinishScoreScreen {
    using Kind = Game<AnyEvent, AnyRemovedEvent>;
};
struct OnGameFinishScoreScreen {
    using Kind = Game<AnyEvent, AnyRemovedEvent>;
};
