/*
 * Supplies random numbers and ids from one generator for the whole process, which a seed makes
 * repeatable.
 */
#include "Platform/Chance.h"

namespace Chance {

static std::optional<QRandomGenerator> seeded;

QRandomGenerator& Generator()
{
    return seeded ? *seeded : *QRandomGenerator::system();
}

QUuid NewUuid()
{
    QByteArray bytes(16, 0);
    // Drawing each byte from `Generator` lets ids repeat after `Seed`, which `QUuid::createUuid`
    // could not do.
    for (auto& byte : bytes)
        byte = static_cast<char>(Generator().bounded(256));
    constexpr int randomVersion = 0x40, usualVariant = 0x80, bitsBesideVersion = 0x0f, bitsBesideVariant = 0x3f;
    // Keeps the lower half of the byte: 0xab becomes 0x4b.
    bytes[6] = static_cast<char>((bytes[6] & bitsBesideVersion) | randomVersion);
    bytes[8] = static_cast<char>((bytes[8] & bitsBesideVariant) | usualVariant);
    return QUuid::fromRfc4122(bytes);
}

void Seed(std::optional<quint32> seed)
{
    seeded = seed ? std::optional(QRandomGenerator(*seed)) : std::nullopt;
}

} // namespace Chance
