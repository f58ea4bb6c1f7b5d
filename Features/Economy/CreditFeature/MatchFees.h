#pragma once

#include "Features/Contexts.h"

/// What matches cost and pay.
namespace MatchFees {

struct Fee {
    int Coins = 0;
    int Gems = 0;
};
/// Of the match at the chosen table.
Fee CurrentFee();

/// Returns what the account gets for the grant: twice as much if it is boosted.
int WithBoostBonus(int grant);

void DecreaseCreditWithGameStartSystem();
void IncreaseCreditWithWinnerSystem(GameEntity winner);

} // namespace MatchFees
