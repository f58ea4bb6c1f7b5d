#pragma once

#include <optional>
#include <QRandomGenerator>
#include <QUuid>

/// Random values that differ between devices, such as ids and room names. They come from the system's generator unless a test sets a seed.
namespace Chance {

QRandomGenerator& Generator();
QUuid NewUuid();

void Seed(std::optional<quint32> seed);

} // namespace Chance
