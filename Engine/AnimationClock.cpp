#include "Engine/AnimationClock.h"

#include "Engine/Clock.h"

AnimationClock::AnimationClock()
{
    install();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>(Clock::Now() * 1000);
}
