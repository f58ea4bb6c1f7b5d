#pragma once

#include <cstddef>

class QQmlEngine;

/// QML collects its garbage all at once, in the middle of whatever it does, and takes a third of a frame for it.
/// This chooses the moment.
class Garbage {
public:
    explicit Garbage(QQmlEngine& engine);

    /// At the end of each frame. While a hitch would be felt, and for a second more, the garbage stays unless there
    /// is far too much of it. Otherwise it goes in a frame that had little else to do.
    void CollectIfCalm(bool wouldHitchBeFelt, bool wasFrameLight);

private:
    void PostponeAutomaticCollection();
    std::size_t HeapSize() const;

    QQmlEngine& _engine;
    std::size_t _sizeWhenClean = 0;
    int _calmFrames = 0;
};
