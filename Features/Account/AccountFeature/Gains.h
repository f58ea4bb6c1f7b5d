#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace Gains {

/// What the account was told to hold, with what the player has gained or spent here since it was `before`. Where nothing adds up,
/// what is told stands, but for what was chosen here: a name that was paid for, and what he wears.
Json OnTopOf(const Json& told, const QString& name, const Json& before, const Json& own);

// The statistics in a form that adds up: level and bar are one number, and the week's rating comes after the week's own.

Json ValuesOf(QHash<QString, int> statistics);
QHash<QString, int> StatisticsIn(const Json& values);

} // namespace Gains
