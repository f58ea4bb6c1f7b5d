#include "Engine/Garbage.h"

#include <private/qv4engine_p.h>
#include <private/qv4mm_p.h>
#include <QQmlEngine>

Garbage::Garbage(QQmlEngine& engine) : _engine(engine)
{
    PostponeAutomaticCollection();
}

void Garbage::CollectIfCalm(bool wouldHitchBeFelt, bool wasFrameLight)
{
    constexpr std::size_t minGarbage = 256 << 10;
    constexpr int calmFramesNeeded = 60;
    _calmFrames = wouldHitchBeFelt ? 0 : std::min(_calmFrames + 1, calmFramesNeeded);
    const auto isCalm = _calmFrames == calmFramesNeeded;
    if (isCalm && wasFrameLight && HeapSize() > _sizeWhenClean + minGarbage) {
        _engine.collectGarbage();
        _sizeWhenClean = HeapSize();
    }
    PostponeAutomaticCollection();
}

/// Raises the two limits at which QML collects garbage automatically:
///
/// - The limit for QML's heap is twice `usedSlotsAfterLastFullSweep`.
/// - `unmanagedHeapSizeGCLimit` is the limit for memory outside the heap, such as strings.
///
/// Qt has no public function for this. Call `PostponeAutomaticCollection` in every frame, because Qt may lower the limits after a
/// collection. Don't use `gcBlocked` instead: it corrupts the mark bits of the next collection.
void Garbage::PostponeAutomaticCollection()
{
    constexpr std::size_t maxGarbage = 32 << 20;
    auto& heap = *_engine.handle()->memoryManager;
    heap.usedSlotsAfterLastFullSweep = std::max(heap.usedSlotsAfterLastFullSweep, maxGarbage / 2 / QV4::Chunk::SlotSize);
    heap.unmanagedHeapSizeGCLimit = std::max(heap.unmanagedHeapSizeGCLimit, maxGarbage);
}

std::size_t Garbage::HeapSize() const
{
    const auto& heap = *_engine.handle()->memoryManager;
    return heap.getAllocatedMem() + heap.unmanagedHeapSize;
}
