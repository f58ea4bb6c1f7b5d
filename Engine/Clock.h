#pragma once

#include <cstdint>

/// Game time. It comes from the frame alone: everything that waits or moves steps by it.
namespace Clock {

/// Length of the frame, in seconds of game time.
float DeltaTime();
/// Seconds since the application started.
double Now();
/// Real seconds before this frame that are no game time: the process was stopped, or the machine slept.
double SleptSeconds();
/// Number of the frame.
std::uint64_t Frame();

void Step(float seconds);
/// Reports real seconds without a frame. `SleptSeconds` has them in the next one.
void AddSleep(double seconds);

} // namespace Clock
