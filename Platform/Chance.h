#pragma once

#include <optional>
#include <QRandomGenerator>
#include <QUuid>

/// Chance that no two devices share: names of rooms, ids, tickets. It is the system's unless a test gives a seed.
namespace Chance {

QRandomGenerator& Generator();
QUuid NewUuid();

void Seed(std::optional<quint32> seed);

} // namespace Chance
