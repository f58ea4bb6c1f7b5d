#pragma once

#include "Features/Contexts.h"

void DecreaseCreditWithGameStartSystem();
void IncreaseCreditWithWinnerSystem(GameEntity winner);
