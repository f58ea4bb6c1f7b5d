#pragma once

#include "Features/Contexts.h"

/// Entry fees and prizes for matches.
namespace MatchFees {

struct Fee {
    int Coins = 0;
    int Gems = 0;
};
/// Returns the fee for a match at the chosen table.
Fee CurrentFee();

/// Returns the granted coins, doubled if the account has a boost.
int WithBoostBonus(int grant);

void DecreaseCreditWithGameStartSystem();
void IncreaseCreditWithWinnerSystem(GameEntity winner);

} // namespace MatchFees
