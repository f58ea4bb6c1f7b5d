#pragma once

#include <cstdint>

/// Game time, which advances only when a frame runs. Routines, tweens and animations use it.
namespace Clock {

/// Returns the length of the current frame in seconds of game time.
float DeltaTime();
/// Returns the seconds of game time since the application started.
double Now();
/// Returns the length of a long stall just before this frame, in seconds of real time, or 0 if there was none. Game time doesn't include
/// it. For example, the process may have been suspended.
double SleptSeconds();
/// Returns the number of the current frame.
std::uint64_t Frame();

void Step(float seconds);
/// Adds a period of real time, in seconds, during which no frame ran. `SleptSeconds` returns it in the next frame.
void AddSleep(double seconds);

} // namespace Clock
