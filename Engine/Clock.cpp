/*
 * Keeps game time in variables that change once per frame, in `Step`.
 */
#include "Engine/Clock.h"

#include <utility>

namespace Clock {

namespace {
float delta = 0;
double now = 0;
std::uint64_t frame = 0;
double sleptSeconds = 0;
double sleptSinceFrame = 0;
} // namespace

float DeltaTime()
{
    return delta;
}

double Now()
{
    return now;
}

double SleptSeconds()
{
    return sleptSeconds;
}

std::uint64_t Frame()
{
    return frame;
}

void Step(float seconds)
{
    delta = seconds;
    now += seconds;
    ++frame;
    // Hands over the collected stalls and clears the sum, so a stall is reported for one frame
    // only.
    sleptSeconds = std::exchange(sleptSinceFrame, 0);
}

void AddSleep(double seconds)
{
    sleptSinceFrame += seconds;
}

} // namespace Clock
