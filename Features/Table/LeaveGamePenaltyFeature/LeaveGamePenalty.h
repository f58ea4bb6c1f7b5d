#pragma once

/// Counts how many running matches the player leaves in a day. After too many, they can't start another online match.
namespace LeaveGamePenalty {

/// This preference exists while the application is paused during a match in which leaving counts.
inline constexpr auto PausedKey = "leftGameLastTime";

/// Returns whether leaving now would count. This applies to online matches, including those against the computer, but not to matches with
/// friends.
bool Applies();

int LeavesToday();
void SetLeavesToday(int leaves);
void AddLeave();
/// Adds a leave if the player paused or closed the application during a match in which leaving counts. Waits until the current day is
/// known.
void CountPausedGame();
void Clear();

} // namespace LeaveGamePenalty
