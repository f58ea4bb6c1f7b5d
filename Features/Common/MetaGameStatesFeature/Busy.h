#pragma once

#include <array>

/// Why the player is not to be disturbed. The module that knows a reason says so with one line in the file of its feature:
///
///     static const Busy search(Busy::Search, [] { return core.Has<OpponentWanted>(); });
class Busy {
public:
    /// `OwnTurn` lasts while his own clock runs.
    enum Reason { Introduction, Search, Match, Ad, OwnTurn };

    Busy(Reason reason, bool (*isBusy)()) { checks[reason] = isBusy; }

    /// Nobody is busy with what no module knows.
    static bool With(Reason reason) { return checks[reason] && checks[reason](); }

private:
    static inline std::array<bool (*)(), OwnTurn + 1> checks{};
};
