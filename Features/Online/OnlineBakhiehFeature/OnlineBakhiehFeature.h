#pragma once

#include "Features/Contexts.h"

/// Removes what is left of the previous match when the player taps "Play online".
struct OnlineBakhiehFeature : Feature {
    OnlineBakhiehFeature();
};

/// Removes the components of the previous match that would interfere with a new one. `TournamentFeature` also uses this system.
void RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem();
