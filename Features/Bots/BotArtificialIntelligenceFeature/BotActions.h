#pragma once

#include "Features/Contexts.h"

#include <QString>
#include <vector>

/// The cards and the value behind an entity with `BotActionData`.
namespace BotActions {

/// Drops all moves that were listed: the turn is over, or the computer thinks again.
void DestroyListedMoves();

/// The card of the hand that the move drops. Once it has left the hand there is none.
GameEntity CardToDrop(GameEntity move);
std::vector<GameEntity> CardsToTake(GameEntity move);
/// What stays on the table.
std::vector<GameEntity> CardsToLeave(GameEntity move);

/// In Charbarg, number cards are captured if they and the dropped card add up to this.
inline constexpr int CaptureSum = 11;

float WorthOf(GameEntity move);
void AddValue(GameEntity move, float change);

/// Tells the log that the card would give the rival a sweep, and which consideration says so.
void LogRiskOfSweep(const QString& point, GameEntity card);

} // namespace BotActions
