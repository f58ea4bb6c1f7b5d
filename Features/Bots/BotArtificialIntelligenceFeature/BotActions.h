#pragma once

#include "Features/Contexts.h"

#include <QString>
#include <vector>

/// The cards and the value behind an entity with `BotActionData`.
namespace BotActions {

/// The turn is over, or thought over again.
void ForgetAll();

/// In the hand, until it is dropped.
GameEntity CardToDrop(GameEntity move);
std::vector<GameEntity> CardsToTake(GameEntity move);
/// What stays on the table.
std::vector<GameEntity> CardsToLeave(GameEntity move);

float WorthOf(GameEntity move);
void AddValue(GameEntity move, float more);

/// Tells the log that the card would give the rival a sweep, and which consideration says so.
void LogRefusal(const QString& point, GameEntity card);

} // namespace BotActions
