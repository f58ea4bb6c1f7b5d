#include "Engine/FramePacer.h"

#include <algorithm>
#include <cmath>
#include <ctime>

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

float FramePacer::LengthOfFrame(double behind)
{
    constexpr double longestFrame = 0.25;
    return static_cast<float>(behind > LongestStall ? behind : std::min(behind, longestFrame));
}

void FramePacer::RunFrame()
{
    const auto begin = RealTime();
    const auto length = LengthOfFrame(begin - _stepped);
    _stepped += length;
    _step(length);

    _due = std::max(_due + 1.0 / TargetFrameRate, begin);
    // At least a millisecond, in which the window can draw.
    _timer.start(std::max(1, static_cast<int>(std::lround((_due - RealTime()) * 1000))));
}
