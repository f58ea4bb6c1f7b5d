/*
 * Drives the game with a single-shot timer that each frame restarts, passing on the real time that
 * the game still has to cover.
 */
#include "Engine/FramePacer.h"

#include <algorithm>
#include <cmath>
#include <ctime>

/// Returns a time in seconds that also advances while the machine sleeps.
static double RealSeconds()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

FramePacer::FramePacer(std::function<void(float)> step) :
    _step(std::move(step)), _steppedUntil(RealSeconds()), _nextFrameTime(_steppedUntil)
{
    _timer.setTimerType(Qt::PreciseTimer);
    _timer.setSingleShot(true);
    _timer.callOnTimeout([this] { RunFrame(); });
    _timer.start(0);
}

float FramePacer::LengthOfFrame(double secondsBehind)
{
    constexpr double longestFrame = 0.25;
    const auto wasAsleep = secondsBehind > LongestStall;
    // A delay of 0.6 s gives 0.25 first and leaves 0.35 for later frames, but a delay of 30 s is
    // returned whole.
    return static_cast<float>(wasAsleep ? secondsBehind : std::min(secondsBehind, longestFrame));
}

void FramePacer::RunFrame()
{
    const auto begin = RealSeconds();
    const auto length = LengthOfFrame(begin - _steppedUntil);
    // Advances by the length handed out and not to `begin`, so the rest of a delay carries over.
    _steppedUntil += length;
    _step(length);

    // Counting from the previous due time keeps small timer delays from adding up. After a late
    // frame, `begin` is the lower limit, so missed due times are dropped.
    _nextFrameTime = std::max(_nextFrameTime + 1.0 / TargetFrameRate, begin);
    // Leave the window at least a millisecond to draw.
    const auto millisecondsLeft = static_cast<int>(std::lround((_nextFrameTime - RealSeconds()) * 1000));
    _timer.start(std::max(1, millisecondsLeft));
}
