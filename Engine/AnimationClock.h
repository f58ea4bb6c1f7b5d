#pragma once

#include <QAbstractAnimation>
#include <QAnimationDriver>

/// Runs the animations of the scenes by game time.
class AnimationClock : public QAnimationDriver {
public:
    AnimationClock();

    /// To be called every frame.
    void advance() override;
    /// Since the start.
    qint64 elapsed() const override;

protected:
    void start() override;

private:
    /// Does nothing, for ever. Qt stops the clock when only pauses and timers are left, and counts them in real time.
    struct EndlessAnimation : QAbstractAnimation {
        int duration() const override { return -1; }
        void updateCurrentTime(int) override { }
    };

    EndlessAnimation _endlessAnimation;
    double _startedAt = 0;
};
