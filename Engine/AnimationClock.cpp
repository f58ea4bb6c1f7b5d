#include "Engine/AnimationClock.h"

#include "Engine/Clock.h"

AnimationClock::AnimationClock()
{
    install();
}

void AnimationClock::start()
{
    _startedAt = Clock::Now();
    QAnimationDriver::start();
}

void AnimationClock::advance()
{
    // Otherwise Qt would start the clock here, without an animation, and the next one would skip all the time since then.
    if (isRunning())
        QAnimationDriver::advance();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _startedAt) * 1000);
}
