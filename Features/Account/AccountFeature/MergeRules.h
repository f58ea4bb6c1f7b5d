#pragma once

#include "Platform/Json.h"

#include <QHash>

namespace MergeRules {

/// Merges a value: returns the remote value plus what the player has gained or spent on this device since `base`. If a value can't be
/// added up, returns the remote one, except for the player's choices on this device: a paid name, and the avatar, card back and title.
Json MergeValue(const QString& name, const Json& remote, const Json& base, const Json& local);

// These convert the statistics to a form in which changes can be added up, and back. In this form, the level and its points are one
// number, and the weekly rating is combined with the number of the week.

Json ToMergeable(QHash<QString, int> statistics);
QHash<QString, int> FromMergeable(const Json& values);

} // namespace MergeRules
