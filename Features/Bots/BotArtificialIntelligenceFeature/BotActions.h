#pragma once

#include "Features/Contexts.h"

#include <QString>
#include <vector>

/// Functions for the computer's possible moves. A move is an entity with `BotActionData`.
namespace BotActions {

void DestroyListedMoves();

/// Returns the card that the move drops, or an empty entity if the card has already left the hand.
GameEntity CardToDrop(GameEntity move);
std::vector<GameEntity> CardsToTake(GameEntity move);
/// Returns the cards that stay on the table.
std::vector<GameEntity> CardsToLeave(GameEntity move);

/// In Charbarg, the ranks of the played number card and of the number cards that it captures must add up to this.
inline constexpr int CaptureSum = 11;

float WorthOf(GameEntity move);
void AddValue(GameEntity move, float change);

/// Logs that playing this card would allow the opponent to sweep the table. `point` identifies the rule that detected the risk.
void LogRiskOfSweep(const QString& point, GameEntity card);

} // namespace BotActions
