#include "Platform/Realtime/RateLimiter.h"

#include <algorithm>

// In messages, and many times what the game needs. A newcomer has less. With more, somebody who shouts and is cut off could come
// again and shout.
static constexpr double newcomers = 150;
static constexpr double most = 500;
static constexpr double aSecond = 50;

bool RateLimiter::TryConsume(double messages, double now)
{
    const auto left = _left ? std::min(most, *_left + (now - _countedAt) * aSecond) : newcomers;
    const auto isEnough = messages <= left;
    _left = isEnough ? left - messages : left;
    _countedAt = now;
    return isEnough;
}
