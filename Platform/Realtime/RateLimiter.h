#pragma once

#include <optional>

/// Limits the number of messages over time. A long message counts as several.
class RateLimiter {
public:
    /// Uses part of the allowance. Returns false, and uses nothing, if the allowance is too small.
    bool TryConsume(double messages, double now);
    /// Returns the number of messages that this many bytes count as.
    static double CostOf(double bytes) { return bytes / 1024; }

private:
    std::optional<double> _remaining;
    double _updatedAt = 0;
};
