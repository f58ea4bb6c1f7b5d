#pragma once

#include "Features/Contexts.h"

#include <vector>

/// What the local player does at a table and has counted for the challenge of the day.
namespace ChallengeProgress {

/// The player has swept the table. `sweepsInRound` is what all his sweeps of the round count now; one by a Jack counts twice.
void CountSweep(int sweepsInRound, bool isByJack);
void CountScores(int aces, int clubs);
void CountCapture(GameEntity dropped, const std::vector<GameEntity>& taken);

// At the room server's table they count in his statistics, too.
void CountOnlineSweep(int sweepsInRound);
void CountOnlineCaptureSystem(const std::vector<GameEntity>& captured);

} // namespace ChallengeProgress
