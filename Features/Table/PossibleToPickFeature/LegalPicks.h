#pragma once

#include "Features/Contexts.h"

#include <vector>

/// What a card can take from the table in the game that is played.
namespace LegalPicks {

/// Whether the card takes everything that it can at once, without a choice. That is a Jack, except in Cassino, and in Ridad the
/// seven of diamonds.
bool ClearsTable(GameEntity card);
/// Whether such a card takes this one. Charbarg's Jack leaves Queens and Kings.
bool IsClearable(GameEntity card);

/// Every choice of table cards that the card could take, be it in a hand or dropped. Builds are not looked at,
/// nor that Ridad wants no group left behind.
std::vector<std::vector<GameEntity>> CapturesOf(GameEntity card);
/// Charbarg: whether the card can capture exactly these cards.
bool IsCapture(GameEntity card, std::vector<GameEntity> chosen);

/// Charbarg and Ridad: whether the dropped card can take anything from the table.
bool CanCapture(GameEntity dropped);

/// Cassino: whether the dropped card can start or extend a build. The hand from which it came must hold a card that takes the
/// build.
bool CanBuild(GameEntity dropped);

/// Cassino: whether the dropped card can take something or build.
bool CanCaptureOrBuild(GameEntity dropped);

} // namespace LegalPicks
