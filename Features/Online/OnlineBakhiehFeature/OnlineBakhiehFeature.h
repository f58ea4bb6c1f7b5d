#pragma once

#include "Features/Contexts.h"

/// Clears away what an earlier match has left, before the next search.
struct OnlineBakhiehFeature : Feature {
    OnlineBakhiehFeature();
};

/// The part of it that a tournament game needs too.
void RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem();
