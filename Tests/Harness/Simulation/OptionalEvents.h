#pragma once

#include "Tests/Harness/Soak/Dice.h"

#include <QStringList>

/// What befalls the player. The same life can be lived again without some of it, which shows what a fault takes.
class OptionalEvents {
public:
    OptionalEvents(int seed, const QStringList& spared) : _seed(seed), _skipped(spared) { }

    /// Each step has dice of its own, so it stays much the same whatever is left out before it.
    Dice BeginStep()
    {
        _inStep = 0;
        return Dice(_seed * 100 + _step++);
    }
    /// Asked before anything that a life can do without.
    bool IncludeNext()
    {
        const auto place = QString("%1.%2").arg(_step).arg(_inStep++);
        if (_skipped.contains(place))
            return false;
        _included << place;
        return true;
    }
    /// Whatever it was asked about and has allowed.
    const QStringList& Included() const { return _included; }

private:
    const int _seed;
    const QStringList _skipped;
    int _step = 0, _inStep = 0;
    QStringList _included;
};
