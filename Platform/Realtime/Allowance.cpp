#include "Platform/Realtime/Allowance.h"

#include <algorithm>

// Many times what the game needs. A newcomer has less, or one could shout, be cut off and come again.
static constexpr double newcomers = 150;
static constexpr double most = 500;
static constexpr double aSecond = 50;

bool Allowance::Take(double messages, double now)
{
    const auto left = _left ? std::min(most, *_left + (now - _countedAt) * aSecond) : newcomers;
    const auto isEnough = messages <= left;
    _left = isEnough ? left - messages : left;
    _countedAt = now;
    return isEnough;
}
