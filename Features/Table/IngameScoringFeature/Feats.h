#pragma once

#include "Features/Contexts.h"

#include <vector>

/// What the local player does at a table and has counted for the challenge of the day.
namespace Feats {

/// How many sweeps a round has brought so far, those by a Jack apart.
void CountSweeps(int soors);
void CountScores(int aces, int clubs);
void CountCapture(GameEntity dropped, const std::vector<GameEntity>& taken);

// At the room server's table they count in his statistics, too.
void CountOnlineSweep(int soors);
void CountOnlineCaptureSystem(const std::vector<GameEntity>& captured);

} // namespace Feats
