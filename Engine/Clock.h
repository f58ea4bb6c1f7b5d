#pragma once

#include <cstdint>

/// Game time, which advances only when a frame runs. Routines, tweens and animations use it.
namespace Clock {

/// Returns the length of the current frame in seconds of game time.
float DeltaTime();
/// Returns the seconds of game time since the application started.
double Now();
/// Returns how long the application stalled just before this frame, for example because the process was suspended. The result is in
/// seconds of real time, or 0 if there was no long stall. Game time doesn't include the stall.
double SleptSeconds();
std::uint64_t Frame();

void Step(float seconds);
/// Adds the length of a stall to the next frame's `SleptSeconds`.
void AddSleep(double seconds);

} // namespace Clock
