#pragma once

#include "Engine/Routine.h"
#include "Features/Progress/TournamentFeature/Components.h"

/// Loads and saves the player's run on the back end. A run is one attempt at the five stages. It is stored as five results of the form
/// "mine.theirs", joined by "-". A stage that hasn't been played is "0.0". `LoadRun` and `BeginRun` create a `TournamentRun` component or,
/// if they fail, a `TournamentLoadFailed` component.
namespace TournamentRecord {

/// Loads the entry fee, the prizes and the player's stage results.
Routine LoadRun();
Routine BeginRun();
Routine ClearRun();

/// Marks the current stage as started. If the application is closed before the stage has a result, `LoseInterruptedStage` counts the stage
/// as lost at the next login.
void MarkStageAsBegun();
void LoseInterruptedStage();
void WriteResult(int stage, TournamentResult result);

} // namespace TournamentRecord
