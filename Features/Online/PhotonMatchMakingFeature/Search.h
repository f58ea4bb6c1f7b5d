#pragma once

/// The search for an opponent. It ends when the match begins, or when the search fails or is cancelled.
namespace Search {

void Begin();
/// Pretends to connect, then waits until the computer joins as the opponent.
void BeginAgainstComputer();
/// Ends the search without a match, and leaves the room.
void End();

} // namespace Search
