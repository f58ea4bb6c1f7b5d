#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Checks whether the local player's captures, sweeps, aces and clubs meet the conditions of daily challenges.
namespace ChallengeProgress {

/// Reports a sweep by the local player. `sweepsInRound` is the player's number of sweeps in this round, including this one. In this
/// number, a sweep with `isByJack` counts as two.
void CountSweep(int sweepsInRound, bool isByJack);
void CountScores(int aces, int clubs);
void CountCapture(GameEntity dropped, const std::vector<GameEntity>& taken);

/// Counts a sweep by the local player in a match on the room server, for daily challenges and for the player's statistics.
void CountOnlineSweep(int sweepsInRound);
void CountOnlineCaptureSystem(const std::vector<GameEntity>& captured);

} // namespace ChallengeProgress
