#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace MergeRules {

/// Returns the remote value with what the player has gained or spent on this device since it was `base`. Values that can't be added
/// up stay remote, except for choices made on this device: a name that was paid for, and what the player wears.
Json MergeValue(const QString& name, const Json& remote, const Json& base, const Json& local);

// The statistics in a form that adds up: level and bar are one number, and the week's rating comes after the week's own.

Json ToMergeable(QHash<QString, int> statistics);
QHash<QString, int> FromMergeable(const Json& values);

} // namespace MergeRules
