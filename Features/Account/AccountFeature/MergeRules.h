#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace MergeRules {

/// Merges the remote value with the local one. `base` is their last common value, or null if it isn't known. By default, adds the local
/// change to a remote number, and returns a remote string unchanged. Some names have special rules.
Json MergeValue(const QString& name, const Json& remote, const Json& base, const Json& local);

// These convert the statistics to and from a form in which changes can be added up. In this form, the level and its points are one number,
// and the weekly rating is combined with the week number.

Json ToMergeable(QHash<QString, int> statistics);
QHash<QString, int> FromMergeable(const Json& values);

} // namespace MergeRules
