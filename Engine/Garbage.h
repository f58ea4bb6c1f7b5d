#pragma once

#include <cstddef>

class QQmlEngine;

/// Chooses when QML collects garbage. Left to itself, QML may collect at any time, and a collection can take a whole frame.
class Garbage {
public:
    explicit Garbage(QQmlEngine& engine);

    /// Collects garbage if all of these are true:
    ///
    /// - Enough garbage has accumulated.
    /// - This frame did little work.
    /// - `wouldHitchBeFelt` was false in each of the last 60 frames.
    ///
    /// Call this at the end of each frame. QML still collects automatically if its memory gets too large.
    void CollectIfCalm(bool wouldHitchBeFelt, bool wasFrameLight);

private:
    void PostponeAutomaticCollection();
    std::size_t HeapSize() const;

    QQmlEngine& _engine;
    std::size_t _sizeWhenClean = 0;
    int _calmFrames = 0;
};
