#pragma once

#include "Platform/Json.h"

namespace Disputes {

/// What is in it once stays in it.
bool OnlyGrows(const QString& name);

/// What the player has where this device and somebody else have changed the same value without hearing of each other.
/// `before` is what this device began with, or null if nobody knows: then nothing is taken away.
Json Settle(const QString& name, const Json& before, const Json& own, const Json& told);

} // namespace Disputes
