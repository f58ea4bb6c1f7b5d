#pragma once

#include "Tests/Harness/Soak/Dice.h"

#include <QStringList>

/// What befalls the player. The same life can be lived again without some of it, which shows what a fault takes.
class Fate {
public:
    Fate(int seed, const QStringList& spared) : _seed(seed), _spared(spared) { }

    /// Each step has dice of its own, so it stays much the same whatever is left out before it.
    Dice BeginStep()
    {
        _inStep = 0;
        return Dice(_seed * 100 + _step++);
    }
    /// Asked before anything that a life can do without.
    bool Allows()
    {
        const auto place = QString("%1.%2").arg(_step).arg(_inStep++);
        if (_spared.contains(place))
            return false;
        _places << place;
        return true;
    }
    /// Whatever it was asked about and has allowed.
    const QStringList& Allowed() const { return _places; }

private:
    const int _seed;
    const QStringList _spared;
    int _step = 0, _inStep = 0;
    QStringList _places;
};
