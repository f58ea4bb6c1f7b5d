#include "Engine/AnimationClock.h"

#include "Engine/Clock.h"

AnimationClock::AnimationClock()
{
    install();
    _endlessAnimation.start();
}

void AnimationClock::start()
{
    _startedAt = Clock::Now();
    QAnimationDriver::start();
}

void AnimationClock::advance()
{
    // The first one comes before the pulse. Qt would start the clock here, without it, and skip all the time since then.
    if (isRunning())
        QAnimationDriver::advance();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _startedAt) * 1000);
}
