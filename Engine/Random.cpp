#include "Engine/Random.h"

#include <cstdint>
#include <random>

namespace Random {

namespace {
std::mt19937 generator{std::random_device{}()};
}

void Seed(int seed)
{
    generator.seed(static_cast<std::uint32_t>(seed));
}

// The distributions of the standard library can give different numbers on different platforms. These functions return the same numbers
// everywhere.

int Int(int min, int max)
{
    constexpr int bitsOfGenerator = 32;
    const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(max) - min + 1);
    const auto offset = (generator() * count) >> bitsOfGenerator;
    return static_cast<int>(min + static_cast<std::int64_t>(offset));
}

float Float(float min, float max)
{
    // A float can represent every 24-bit integer exactly.
    return min + (max - min) * static_cast<float>(generator() >> 8) / static_cast<float>(1 << 24);
}

} // namespace Random
