#include "Engine/AnimationClock.h"

#include "Engine/Clock.h"

AnimationClock::AnimationClock()
{
    install();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _start) * 1000);
}

/// Advancing would start a stopped driver, and the next animation would then jump over the time in between.
void AnimationClock::advance()
{
    if (isRunning())
        QAnimationDriver::advance();
}

void AnimationClock::start()
{
    _start = Clock::Now();
    QAnimationDriver::start();
}
