#pragma once

#include <array>

/// Reasons not to disturb the player. Each reason is checked by a function, which the responsible module registers:
///
///     static const Busy search(Busy::Search, [] { return core.Has<OpponentWanted>(); });
class Busy {
public:
    /// `OwnTurn` applies while the player's own turn clock is running.
    enum Reason { Introduction, Search, Match, Ad, OwnTurn };

    Busy(Reason reason, bool (*isBusy)()) { checks[reason] = isBusy; }

    /// Returns whether the player is busy for this reason, or false if the reason has no registered function.
    static bool With(Reason reason) { return checks[reason] && checks[reason](); }

private:
    static inline std::array<bool (*)(), OwnTurn + 1> checks{};
};
