#pragma once

#include "Features/Contexts.h"

#include <optional>
#include <vector>

/// A move that the computer can make. All moves of a turn go once one of them is complete.
struct BotActionData {
    using Kind = Game<>;
    int CardIdToDrop = 0;
    /// The table cards to take with it. Charbarg's plain drop has no list at all, and ends with the drop.
    std::optional<std::vector<int>> CardIdsToChose;
};

/// What the move is worth; the highest is played.
struct ActionValue {
    using Kind = Game<>;
    float Value = 0;
};

// How far the move that is played has come. A countdown beside them is the pause before the next step.

struct TakeThisAction {
    using Kind = Game<>;
};
struct ActionDropHappened {
    using Kind = Game<>;
};
struct ActionCollectHappened {
    using Kind = Game<>;
};

/// Charbarg: what one more club is worth to the computer.
struct ClubValue {
    using Kind = Core<Unique>;
    float Value = 0;
};

/// Ridad and Cassino: what a move is worth.
struct BotMoveActionScore {
    using Kind = Game<>;
    int value = 0;
};
