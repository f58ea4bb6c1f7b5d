#include "Features/Common/GameModes/GameModes.h"

#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Online/OnlineFeatures/Components.h"

namespace GameModes {

TypeOfGame CurrentGame()
{
    const auto* type = core.Find<GameType>();
    return type ? type->value : TypeOfGame::Charbarg;
}

std::optional<GameMode> CurrentMode()
{
    const auto* current = core.Find<CurrentTable>();
    if (!current || !current->table)
        return {};
    return current->table->MyMode;
}

bool IsOfflineOrBot()
{
    return core.Is<OnlineMatchVsBot>() || CurrentMode() == GameMode::OfflineMatch;
}

int WinningTotal()
{
    const auto mode = CurrentMode();
    return mode == GameMode::OfflineMatch || mode == GameMode::OnlineStandardMatch || mode == GameMode::FriendsStandardMatch ? 64 : 0;
}

} // namespace GameModes
