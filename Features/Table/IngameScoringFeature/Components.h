#pragma once

#include "Features/Contexts.h"

// The components in this file are set on a seat's entity. They store the player's scores, and the cards and sweeps that the player has won
// in the current round.

/// The number of sweeps, at most 5 in each round. Except in Cassino, a sweep in which a Jack captures a single Jack counts as two.
struct SoorsCollectedThisRound {
    using Kind = Game<EntityEvent>;
    int Value = 0;
};
struct AcesCollectedThisRound {
    using Kind = Game<EntityEvent>;
    int Value = 0;
};
struct JacksCollectedThisRound {
    using Kind = Game<EntityEvent>;
    int Value = 0;
};
struct ClubsCollectedThisRound {
    using Kind = Game<EntityEvent>;
    int Value = 0;
};
struct SpadesCollectedThisRound {
    using Kind = Game<EntityEvent>;
    int value = 0;
};
struct TwoOfClubsCollectedThisRound {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};
struct TwoOfSpadesCollectedThisRound {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};
struct TenOfDiamondsCollectedThisRound {
    using Kind = Game<EntityEvent, EntityRemovedEvent>;
};

/// The seat's score in the current round.
struct CurrentScore {
    using Kind = Game<EntityEvent>;
    int Score = 0;
};

/// The seat's total score from all finished rounds.
struct TotalScore {
    using Kind = Game<EntityEvent>;
    int Score = 0;
};
