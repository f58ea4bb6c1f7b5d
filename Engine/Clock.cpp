#include "Engine/Clock.h"

namespace Clock {

namespace {
float delta = 0;
double now = 0;
std::uint64_t frame = 0;
} // namespace

float DeltaTime()
{
    return delta;
}

double Now()
{
    return now;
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
}

} // namespace Clock
