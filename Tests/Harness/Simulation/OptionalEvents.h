#pragma once

#include "Tests/Harness/Soak/Dice.h"

#include <QStringList>

/// Decides which random events of a simulation happen. A failing simulation can be repeated without some of them, to find those that cause
/// the failure.
class OptionalEvents {
public:
    OptionalEvents(int seed, const QStringList& spared) : _seed(seed), _skipped(spared) { }

    /// Begins a step and returns its random numbers. Each step has its own seed, so that skipping an event has little effect on later
    /// steps.
    Dice BeginStep()
    {
        _inStep = 0;
        return Dice(_seed * 100 + _step++);
    }
    /// Returns whether the next event should happen. Call this before each event that the simulation can skip.
    bool IncludeNext()
    {
        const auto place = QString("%1.%2").arg(_step).arg(_inStep++);
        if (_skipped.contains(place))
            return false;
        _included << place;
        return true;
    }
    /// Returns the ids of the events for which `IncludeNext` returned true.
    const QStringList& Included() const { return _included; }

private:
    const int _seed;
    const QStringList _skipped;
    int _step = 0, _inStep = 0;
    QStringList _included;
};
