#include "Engine/Clock.h"

#include <utility>

namespace Clock {

namespace {
float delta = 0;
double now = 0;
std::uint64_t frame = 0;
double missed = 0;
double missedSinceFrame = 0;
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
    return missed;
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
    missed = std::exchange(missedSinceFrame, 0);
}

void AddSleep(double seconds)
{
    missedSinceFrame += seconds;
}

} // namespace Clock
