#pragma once

#include "Features/Contexts.h"

#include <QString>
#include <vector>

/// The cards and the value behind an entity with `BotActionData`.
namespace BotActions {

/// Drops all moves that were listed: the turn is over, or the computer thinks again.
void ForgetAll();

/// The card of the hand that the move drops. Once it has left the hand there is none.
GameEntity CardToDrop(GameEntity move);
std::vector<GameEntity> CardsToTake(GameEntity move);
/// What stays on the table.
std::vector<GameEntity> CardsToLeave(GameEntity move);

float WorthOf(GameEntity move);
void AddValue(GameEntity move, float more);

/// Tells the log that the card would give the rival a sweep, and which consideration says so.
void LogRefusal(const QString& point, GameEntity card);

} // namespace BotActions
