#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace MergeRules {

/// Merges the remote value with the local one. `base` is their last common value, or null if it isn't known. Some names have their own
/// rules. For the others, adds the local change to a remote number, and returns a remote text unchanged.
Json MergeValue(const QString& name, const Json& remote, const Json& base, const Json& local);

// These convert the statistics to and from a form in which changes can be added up. In this form, the level and its points are one number,
// and the weekly rating is combined with the number of the week.

Json ToMergeable(QHash<QString, int> statistics);
QHash<QString, int> FromMergeable(const Json& values);

} // namespace MergeRules
