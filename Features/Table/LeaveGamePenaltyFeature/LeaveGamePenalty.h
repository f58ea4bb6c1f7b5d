#pragma once

/// Counts how many running matches the player leaves in a day. After too many, they can't start another online match.
namespace LeaveGamePenalty {

/// This preference exists while the application is paused during a match that would count as left.
inline constexpr auto PausedKey = "leftGameLastTime";

/// Returns whether the current match would count as left if the player left it now. This applies to online matches, including those
/// against the computer, but not to matches with friends.
bool Applies();

int LeavesToday();
void SetLeavesToday(int leaves);
void AddLeave();
/// Counts a match as left if `PausedKey` shows that the player paused or closed the application during it. Waits until the current day is
/// known.
void CountPausedGame();
void Clear();

} // namespace LeaveGamePenalty
