#include "Platform/Realtime/RateLimiter.h"

#include <algorithm>

// Allowances are measured in messages. A new connection starts with less than `mostAllowance`. Otherwise a client disconnected for
// flooding could reconnect and flood again.
static constexpr double initialAllowance = 150;
static constexpr double mostAllowance = 500;
static constexpr double allowancePerSecond = 50;

bool RateLimiter::TryConsume(double messages, double now)
{
    const auto available = _remaining ? std::min(mostAllowance, *_remaining + (now - _updatedAt) * allowancePerSecond) : initialAllowance;
    const auto isEnough = messages <= available;
    _remaining = isEnough ? available - messages : available;
    _updatedAt = now;
    return isEnough;
}
