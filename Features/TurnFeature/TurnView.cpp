/*
 * Combines two independent sources, the component `OnlineMatchVsBot` and the current game mode,
 * into one answer.
 */
#include "Features/TurnFeature/TurnView.h"

#include "Features/GameModesFeature/GameModes.h"
#include "Features/OnlineFeatures/Components.h"

bool TurnView::IsOfflineOrBot()
{
    return core.Is<OnlineMatchVsBot>() || GameModes::CurrentMode() == GameMode::OfflineMatch;
}
