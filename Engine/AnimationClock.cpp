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
    // Qt starts this driver asynchronously. If it were advanced before it runs, the animations would jump ahead when Qt starts it.
    if (isRunning())
        QAnimationDriver::advance();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _startedAt) * 1000);
}
