#pragma once

/// Counts how many matches the player abandons in a day. After too many, they must normally pay a gem or watch a video ad before they can
/// search for an opponent again that day.
namespace LeaveGamePenalty {

/// The preference that is set when the application is paused during a match with a penalty for leaving. `CountPausedGame` later counts the
/// pause as leaving.
inline constexpr auto PausedKey = "leftGameLastTime";

/// Returns whether the current match would count as abandoned if the player left now. This applies to online matches, including those
/// against the computer, but not to matches with friends.
bool Applies();

int LeavesToday();
void SetLeavesToday(int leaves);
void AddLeave();
/// If the preference `PausedKey` is set, counts the paused match as abandoned and deletes the preference. Runs asynchronously, as soon as
/// the current date is known.
void CountPausedGame();
void Clear();

} // namespace LeaveGamePenalty
