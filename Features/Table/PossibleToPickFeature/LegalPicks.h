#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Rules for captures and builds in the current game.
namespace LegalPicks {

/// Returns whether the card automatically captures everything that it can. This applies to Jacks, except in Cassino, and to the seven of
/// diamonds in Ridad.
bool ClearsTable(GameEntity card);
/// Returns whether this table card is captured by a card that clears the table. In Charbarg, Queens and Kings aren't.
bool IsClearable(GameEntity card);

/// Returns the possible captures with a card, which may be in a hand or already dropped.
///
/// - In Cassino, cards in builds are treated as loose cards.
/// - In Ridad, the result can include captures that are illegal because they leave cards that `card` could still capture.
std::vector<std::vector<GameEntity>> CapturesOf(GameEntity card);
/// In Charbarg: returns whether the card can capture exactly these cards.
bool IsCapture(GameEntity card, std::vector<GameEntity> chosen);

/// Returns whether the dropped card can capture anything in Charbarg or Ridad. For Cassino, use `CanCaptureOrBuild`.
bool CanCapture(GameEntity dropped);

/// Returns whether the dropped card can start or extend a build in Cassino. The player who dropped it must still hold a card that can
/// capture the build.
bool CanBuild(GameEntity dropped);

/// In Cassino: returns whether the dropped card can capture anything or be used in a build.
bool CanCaptureOrBuild(GameEntity dropped);

} // namespace LegalPicks
