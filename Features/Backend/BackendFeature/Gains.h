#pragma once

#include "Platform/Json.h"

namespace Gains {

/// What the account was told to hold, with what the player has gained or spent here since it was `before`. Where nothing adds up,
/// what is told stands, but for what was chosen here: a name that was paid for, and what he wears.
Json OnTopOf(const Json& told, const QString& name, const Json& before, const Json& own);

/// What of a list was gained here since it was `before`, although the account had it already.
QStringList HadTwice(const Json& told, const Json& before, const Json& own);

} // namespace Gains
