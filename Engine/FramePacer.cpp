#include "Engine/FramePacer.h"

#include "Engine/Clock.h"

#include <algorithm>
#include <cmath>
#include <ctime>

/// What a stall leaves over goes into the following frames.
static constexpr double longestFrame = 0.25;
/// A process that was stopped for longer doesn't race through all that time.
static constexpr double longestStall = 5;

/// In seconds. It goes on while the machine sleeps.
static double RealTime()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

FramePacer::FramePacer(std::function<void(float)> step) : _step(std::move(step)), _stepped(RealTime()), _due(_stepped)
{
    _timer.setTimerType(Qt::PreciseTimer);
    _timer.setSingleShot(true);
    _timer.callOnTimeout([this] { RunFrame(); });
    _timer.start(0);
}

void FramePacer::RunFrame()
{
    const auto begin = RealTime();
    if (const auto missed = begin - longestStall - _stepped; missed > 0) {
        _stepped += missed;
        Clock::Miss(missed);
    }
    const auto length = static_cast<float>(std::min(begin - _stepped, longestFrame));
    _stepped += length;
    _step(length);

    _due = std::max(_due + 1.0 / TargetFrameRate, begin);
    // At least a millisecond, in which the window can draw.
    _timer.start(std::max(1, static_cast<int>(std::lround((_due - RealTime()) * 1000))));
}
