#pragma once

#include "Features/Contexts.h"

#include <optional>
#include <vector>

/// A possible move for the computer. All moves are destroyed when one has been played.
struct BotActionData {
    using Kind = Game<>;
    int CardIdToDrop = 0;
    /// The table cards to capture. In Charbarg, a move that captures nothing has no list, and ends when the card is dropped.
    std::optional<std::vector<int>> CardIdsToChose;
};

/// The value of a move. The move with the highest value is played.
struct ActionValue {
    using Kind = Game<>;
    float Value = 0;
};

// The progress of the move that is being played. A `DecreasingTimer` on the same entity delays the next step.

struct TakeThisAction {
    using Kind = Game<>;
};
struct ActionDropHappened {
    using Kind = Game<>;
};
struct ActionCollectHappened {
    using Kind = Game<>;
};

/// The value of capturing another club. Used to rate the computer's moves in Charbarg.
struct ClubValue {
    using Kind = Core<Unique>;
    float Value = 0;
};

/// The rating of a move in Ridad or Cassino.
struct BotMoveActionScore {
    using Kind = Game<>;
    int value = 0;
};
