#pragma once

#include <cstddef>

class QQmlEngine;

/// Chooses when QML collects garbage. QML alone would do it at any moment, and a collection takes a third of a frame.
class Garbage {
public:
    explicit Garbage(QQmlEngine& engine);

    /// Collects the garbage once no hitch could have been felt for a second, if this frame had little else to do. Call this at the end of
    /// each frame. QML only collects by itself if far too much garbage builds up.
    void CollectIfCalm(bool wouldHitchBeFelt, bool wasFrameLight);

private:
    void PostponeAutomaticCollection();
    std::size_t HeapSize() const;

    QQmlEngine& _engine;
    std::size_t _sizeWhenClean = 0;
    int _calmFrames = 0;
};
