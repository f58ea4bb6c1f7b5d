#pragma once

#include <QAnimationDriver>

/// Runs the animations of the scenes by game time. Qt starts it with the first one and stops it with the last.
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
    double _startedAt = 0;
};
