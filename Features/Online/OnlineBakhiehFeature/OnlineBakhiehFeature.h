#pragma once

#include "Features/Contexts.h"

/// Removes what is left of the previous match when the player taps "Play online".
struct OnlineBakhiehFeature : Feature {
    OnlineBakhiehFeature();
};

/// Removes components of the previous match that would interfere with a new one. If the offline table is still selected, selects the
/// default table instead. `TournamentFeature` also uses this system.
void RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem();
