#pragma once

/// Who leaves too many running games a day may start no more online.
namespace LeaveGamePenalty {

/// This preference is there while the application is paused in a game that counts.
inline constexpr auto PausedKey = "leftGameLastTime";

/// Leaving now counts: a rated game is being played, be it against a person or the computer.
bool Applies();

int LeavesToday();
void SetLeavesToday(int leaves);
void AddLeave();
/// If the last match was left by closing the application, and that counts, adds it to the day's leaves. Done once, as soon as the
/// day is known.
void CountPausedGame();
void Clear();

} // namespace LeaveGamePenalty
