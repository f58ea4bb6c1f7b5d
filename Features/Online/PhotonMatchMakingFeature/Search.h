#pragma once

/// The search for an opponent, from the admission until the match begins or the search is given up.
namespace Search {

void Begin();
/// Seems to connect, and then waits for the computer.
void BeginAgainstComputer();
/// Ends the search without a match. It has cost nothing, and nothing of it stays.
void End();

} // namespace Search
