#pragma once

#include <functional>
#include <QTimer>

/// Asks for frames at the target rate, whether the window is shown or not. Their lengths add up to real time.
class FramePacer {
public:
    /// Frames a second.
    static inline int TargetFrameRate = 60;

    explicit FramePacer(std::function<void(float seconds)> step);

private:
    void RunFrame();

    std::function<void(float)> _step;
    QTimer _timer;
    /// Both in real time: until when the frames have had it, and when the next one is due.
    double _stepped;
    double _due;
};
