#pragma once

#include "Features/Contexts.h"

/// Removes what is left of the previous match before the player searches for the next one.
struct OnlineBakhiehFeature : Feature {
    OnlineBakhiehFeature();
};

/// Removes the components that must also be gone before a tournament match.
void RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem();
