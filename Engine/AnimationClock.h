#pragma once

#include <QAnimationDriver>

/// Runs the animations of the scenes by game time.
class AnimationClock : public QAnimationDriver {
public:
    AnimationClock();

    /// Since the driver last started: Qt starts it with the first animation and stops it with the last.
    qint64 elapsed() const override;
    void advance() override;

protected:
    void start() override;

private:
    double _start = 0;
};
