#pragma once

#include "Engine/Routine.h"
#include "Features/Progress/TournamentFeature/Components.h"

/// Loads and saves the player's tournament on the back end. A run is stored as five results of the form "mine.theirs", joined by "-". A
/// stage that hasn't been played is "0.0". The outcome of each call is reported through components, such as `TournamentRun` and
/// `TournamentLoadFailed`.
namespace TournamentRecord {

/// Loads the entry fee, the prizes and the player's run.
Routine LoadRun();
Routine BeginRun();
Routine ClearRun();

/// Marks the current stage as begun. If it has no result by the next login, `LoseInterruptedStage` counts it as lost.
void MarkStageAsBegun();
void LoseInterruptedStage();
void WriteResult(int stage, TournamentResult result);

} // namespace TournamentRecord
