#pragma once

#include <optional>

/// How much may still pass: messages, of which a long one counts for several.
class RateLimiter {
public:
    /// Says whether it was enough; if not, nothing is taken.
    bool TryConsume(double messages, double now);
    /// For how many messages this many bytes count.
    static double CostOf(double bytes) { return bytes / 1024; }

private:
    std::optional<double> _remaining;
    double _updatedAt = 0;
};
