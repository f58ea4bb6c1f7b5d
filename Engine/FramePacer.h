#pragma once

#include <functional>
#include <QTimer>

/// Runs frames at the target rate, even while the window is hidden. The lengths of the frames add up to real time.
class FramePacer {
public:
    /// In frames per second.
    static inline int TargetFrameRate = 60;

    /// The longest stall, in seconds, that the game makes up for. After a longer one, it continues from where it was.
    static constexpr float LongestStall = 10;

    explicit FramePacer(std::function<void(float seconds)> step);

    /// Returns the length of the next frame if the game is this many seconds behind real time. The game normally catches up over several
    /// frames. If it is more than `LongestStall` behind, the next frame covers the whole delay. The caller can then treat the delay as
    /// time during which the machine was suspended.
    static float LengthOfFrame(double secondsBehind);

private:
    void RunFrame();

    std::function<void(float)> _step;
    QTimer _timer;
    /// The end of the period of real time that the frames so far have covered, in seconds.
    double _steppedUntil = 0;
    /// The real time at which the next frame is due, in seconds.
    double _nextFrameTime = 0;
};
