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
    // In the first frame, Qt hasn't started this driver yet. Advancing it then would start Qt's clock without the driver, and the
    // animations would skip all the time since then.
    if (isRunning())
        QAnimationDriver::advance();
}

qint64 AnimationClock::elapsed() const
{
    return static_cast<qint64>((Clock::Now() - _startedAt) * 1000);
}
