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
    // Qt would start it, and the next animation would skip all the time until then.
    if (isRunning())
        QAnimationDriver::advance();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _startedAt) * 1000);
}
