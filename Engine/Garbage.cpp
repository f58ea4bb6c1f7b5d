#include "Engine/Garbage.h"

#include <private/qv4engine_p.h>
#include <private/qv4mm_p.h>
#include <QQmlEngine>

Garbage::Garbage(QQmlEngine& engine) : _engine(engine)
{
    PutOffCollector();
}

void Garbage::Step(bool wouldBeFelt, bool wasFrameLight)
{
    constexpr std::size_t worthCollecting = 256 << 10;
    constexpr int framesOfASecond = 60;
    _calmFrames = wouldBeFelt ? 0 : std::min(_calmFrames + 1, framesOfASecond);
    if (_calmFrames == framesOfASecond && wasFrameLight && HeapSize() > _sizeWhenClean + worthCollecting) {
        _engine.collectGarbage();
        _sizeWhenClean = HeapSize();
    }
    PutOffCollector();
}

/// Qt has no public way to its heap. It collects when the heap has doubled, or its texts have passed a limit, and sets
/// both figures anew each time. (`gcBlocked` is no way: it spoils the marks of the next collection.)
void Garbage::PutOffCollector()
{
    constexpr std::size_t farTooMuch = 32 << 20;
    auto& heap = *_engine.handle()->memoryManager;
    heap.usedSlotsAfterLastFullSweep = std::max(heap.usedSlotsAfterLastFullSweep, farTooMuch / 2 / QV4::Chunk::SlotSize);
    heap.unmanagedHeapSizeGCLimit = std::max(heap.unmanagedHeapSizeGCLimit, farTooMuch);
}

std::size_t Garbage::HeapSize() const
{
    const auto& heap = *_engine.handle()->memoryManager;
    return heap.getAllocatedMem() + heap.unmanagedHeapSize;
}
