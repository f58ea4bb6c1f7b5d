#pragma once

#include <optional>

/// Limits the number of messages over time. A message can count as several, for example if it is long.
class RateLimiter {
public:
    /// Deducts the messages from the allowance. Returns false, and deducts nothing, if the allowance is too small.
    bool TryConsume(double messages, double now);
    /// 1,024 bytes cost as much as one message.
    static double CostOf(double bytes) { return bytes / 1024; }

private:
    std::optional<double> _remaining;
    double _updatedAt = 0;
};
