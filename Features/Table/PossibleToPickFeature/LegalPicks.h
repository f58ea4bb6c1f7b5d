#pragma once

#include "Features/Contexts.h"

namespace LegalPicks {

/// Charbarg and Ridad: whether the dropped card can take anything from the table.
bool CanCapture(GameEntity dropped);

/// Cassino: whether it can take something or start a build toward a card of the hand it came from.
bool CanCaptureOrBuild(GameEntity dropped);

} // namespace LegalPicks
