#pragma once

#include <functional>
#include <QTimer>

/// Runs frames at the target rate, even while the window is hidden. The lengths of the frames add up to real time.
class FramePacer {
public:
    /// In frames per second.
    static inline int TargetFrameRate = 60;

    /// The longest stall, in seconds, that the game catches up with. After a longer one, it continues from where it was.
    static constexpr float LongestStall = 10;

    explicit FramePacer(std::function<void(float seconds)> step);

    /// Returns the length of the next frame if the game is this many seconds behind real time. The game catches up over several frames. A
    /// stall longer than `LongestStall` is returned as a single frame of that length, so that the caller can treat it as sleep.
    static float LengthOfFrame(double secondsBehind);

private:
    void RunFrame();

    std::function<void(float)> _step;
    QTimer _timer;
    /// Both are real times in seconds: the time up to which frames have run, and the time at which the next frame is due.
    double _steppedUntil = 0;
    double _nextFrameTime = 0;
};
