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

    /// Returns whether the reason currently applies, or false if no function is registered for it.
    static bool With(Reason reason) { return checks[reason] && checks[reason](); }

private:
    static inline std::array<bool (*)(), OwnTurn + 1> checks{};
};
