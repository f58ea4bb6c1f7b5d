#pragma once

/// The search for an opponent. It ends when the match begins or the search is cancelled.
namespace Search {

void Begin();
/// Pretends to connect, then waits for the computer as the opponent.
void BeginAgainstComputer();
/// Ends the search without a match, and leaves the room.
void End();

} // namespace Search
