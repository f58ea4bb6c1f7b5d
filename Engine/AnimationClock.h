#pragma once

#include <QAnimationDriver>

/// Runs the animations of the scenes by game time.
class AnimationClock : public QAnimationDriver {
public:
    AnimationClock();

    qint64 elapsed() const override;
};
