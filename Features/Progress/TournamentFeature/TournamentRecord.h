#pragma once

#include "Engine/Routine.h"
#include "Features/Progress/TournamentFeature/Components.h"

/// The tournament's calls to the back end. A run is stored as five results "mine.theirs" joined by "-"; "0.0" is a stage
/// not yet played. What comes of a call is told by components.
namespace TournamentRecord {

/// The fee and the prizes, and then the run.
Routine LoadRun();
Routine BeginRun();
Routine ClearRun();

/// A stage that is marked as begun and gets no result is lost at the next login.
void MarkStageAsBegun();
void LoseInterruptedStage();
void WriteResult(int stage, TournamentResult result);

} // namespace TournamentRecord
