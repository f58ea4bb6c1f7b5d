#pragma once

#include "Features/Contexts.h"

#include <QString>
#include <vector>

/// The cards and the value behind an entity with `BotActionData`.
namespace BotActions {

GameEntity CardToDrop(GameEntity move);
/// Those that are still in play.
std::vector<GameEntity> CardsToTake(GameEntity move);

float ValueOf(GameEntity move);
void AddValue(GameEntity move, float more);

/// Tells the log that the card would give the rival a sweep, and which consideration says so.
void LogRefusal(const QString& point, GameEntity card);

} // namespace BotActions
