#pragma once

#include "Features/Contexts.h"

// On the seats: what they have won in this round.

/// 5 at most; taking a Jack with a Jack counts twice.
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

/// The score of this round.
struct CurrentScore {
    using Kind = Game<EntityEvent>;
    int Score = 0;
};

/// The score of all finished rounds.
struct TotalScore {
    using Kind = Game<EntityEvent>;
    int Score = 0;
};
