#pragma once

#include <functional>
#include <QTimer>

/// Asks for frames at the target rate, whether the window is shown or not. Their lengths add up to real time.
class FramePacer {
public:
    /// Frames a second.
    static inline int TargetFrameRate = 60;

    /// The longest standstill that the game makes up for. After a longer one it goes on from where it was.
    static constexpr float LongestStall = 10;

    explicit FramePacer(std::function<void(float seconds)> step);

    /// How long the next frame is if the game is so many seconds behind. After a stall several frames make up for the time, but a
    /// stall that was longer than `LongestStall` comes as one frame.
    static float LengthOfFrame(double secondsBehind);

private:
    void RunFrame();

    std::function<void(float)> _step;
    QTimer _timer;
    /// Both in seconds of real time: how much of it the frames have had, and when the next one is due.
    double _steppedUntil = 0;
    double _nextFrameTime = 0;
};
