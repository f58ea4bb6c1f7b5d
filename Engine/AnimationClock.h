#pragma once

#include <QAbstractAnimation>
#include <QAnimationDriver>

/// Makes Qt's animations follow `Clock`, whose time advances only when a frame runs.
class AnimationClock : public QAnimationDriver {
public:
    AnimationClock();

    /// Call this every frame.
    void advance() override;
    /// Returns the milliseconds of game time since the driver started.
    qint64 elapsed() const override;

protected:
    void start() override;

private:
    /// An endless animation that changes nothing. Without it, Qt would stop this driver while only `Timer`s and `PauseAnimation`s are
    /// running, and would run those in real time.
    struct EndlessAnimation : QAbstractAnimation {
        int duration() const override { return -1; }
        void updateCurrentTime(int) override { }
    };

    EndlessAnimation _endlessAnimation;
    double _startedAt = 0;
};
