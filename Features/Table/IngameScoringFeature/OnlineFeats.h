#pragma once

#include "Features/Contexts.h"

#include <vector>

/// What the player does at the room server's table and has counted, in his statistics or for a challenge.
namespace OnlineFeats {

void CountSweep(int soors);
void CountScores(int aces, int clubs);
void CountCaptureSystem(const std::vector<GameEntity>& captured);

} // namespace OnlineFeats
