#pragma once

#include <functional>
#include <QTimer>

/// Runs frames at the target rate, even while the window is hidden. After a delay, the next frames cover more time to catch up.
class FramePacer {
public:
    /// In frames per second.
    static inline int TargetFrameRate = 60;

    /// The longest delay, in seconds, after which the game catches up. Longer delays don't count as game time.
    static constexpr float LongestStall = 10;

    explicit FramePacer(std::function<void(float seconds)> step);

    /// Returns the length of the next frame if the game is this many seconds behind real time. A long delay is split into several frames.
    /// A delay of more than `LongestStall` isn't split, so that `step` can recognise it and exclude it from the game time.
    static float LengthOfFrame(double secondsBehind);

private:
    void RunFrame();

    std::function<void(float)> _step;
    QTimer _timer;
    /// The real time that the game has caught up to, in seconds.
    double _steppedUntil = 0;
    /// The real time at which the next frame is due, in seconds.
    double _nextFrameTime = 0;
};
