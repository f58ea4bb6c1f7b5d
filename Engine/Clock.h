#pragma once

#include <cstdint>

/// Game time, which advances only with the frames. Routines, tweens and animations use it.
namespace Clock {

/// Returns the length of the current frame in seconds of game time.
float DeltaTime();
/// Returns the seconds of game time since the application started.
double Now();
/// Returns the real seconds before this frame that don't count as game time, because the process was stopped or the machine slept.
double SleptSeconds();
/// Returns the number of the current frame.
std::uint64_t Frame();

void Step(float seconds);
/// Adds real seconds in which no frame ran. `SleptSeconds` returns them in the next frame.
void AddSleep(double seconds);

} // namespace Clock
