#include "Features/Common/GameModes/GameModes.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"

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

const Traits& CurrentTraits()
{
    return TraitsOf(CurrentMode().value_or(GameMode::OfflineMatch));
}

bool IsOnlineTable()
{
    return CurrentMode().value_or(GameMode::OfflineMatch) != GameMode::OfflineMatch;
}

bool IsFriendsTable()
{
    return CurrentTraits().Kind == Traits::AmongFriends;
}

bool IsStrangersTable()
{
    return IsOnlineTable() && !IsFriendsTable();
}

bool IsRatedTable()
{
    return CurrentTraits().Kind == Traits::Rated;
}

bool IsInOnlineMatch()
{
    return !core.Is<OnMainMenu>() && IsOnlineTable();
}

bool IsOfflineOrBot()
{
    return core.Is<OnlineMatchVsBot>() || CurrentMode() == GameMode::OfflineMatch;
}

} // namespace GameModes
