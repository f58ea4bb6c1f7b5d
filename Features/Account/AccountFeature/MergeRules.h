#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace MergeRules {

/// What the account was told to hold, with what the player has gained or spent here since it was `before`. Where nothing adds up,
/// what is told stands, but for what was chosen here: a name that was paid for, and what he wears.
Json MergeValue(const Json& told, const QString& name, const Json& before, const Json& own);

// The statistics in a form that adds up: level and bar are one number, and the week's rating comes after the week's own.

Json ToMergeable(QHash<QString, int> statistics);
QHash<QString, int> FromMergeable(const Json& values);

} // namespace MergeRules
