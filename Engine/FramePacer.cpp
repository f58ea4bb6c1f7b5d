#include "Engine/FramePacer.h"

#include <algorithm>
#include <cmath>

/// What a stall leaves over goes into the following frames.
static constexpr double longestFrame = 0.25;
/// A process that was stopped for longer doesn't race through all that time.
static constexpr double longestStall = 5;

FramePacer::FramePacer(std::function<void(float)> step) : _step(std::move(step))
{
    _timer.setTimerType(Qt::PreciseTimer);
    _timer.setSingleShot(true);
    _timer.callOnTimeout([this] { RunFrame(); });
    _timer.start(0);
    _realTime.start();
}

void FramePacer::RunFrame()
{
    const auto now = [this] { return static_cast<double>(_realTime.nsecsElapsed()) / 1e9; };
    const auto begin = now();
    _stepped = std::max(_stepped, begin - longestStall);
    const auto length = static_cast<float>(std::min(begin - _stepped, longestFrame));
    _stepped += length;
    _step(length);

    _due = std::max(_due + 1.0 / TargetFrameRate, begin);
    // At least a millisecond, in which the window can draw.
    _timer.start(std::max(1, static_cast<int>(std::lround((_due - now()) * 1000))));
}
