/*
 * Answers questions about the current match from the shared state in `core`. Most answers derive
 * from the selected table's mode and its row in `All`.
 */
#include "Features/Common/GameModes/GameModes.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"

namespace GameModes {

TypeOfGame CurrentGame()
{
    return ValueOf<GameType>();
}

std::optional<GameMode> CurrentMode()
{
    const auto* table = ValueOf<CurrentTable>();
    if (!table)
        return {};
    return table->MyMode;
}

const Traits& CurrentTraits()
{
    // `OfflineMatch` is of the kind `Plain`, so the friends and rated checks are false without a
    // table.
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
    // Compares the optional directly. An empty one never equals `OfflineMatch`, so a missing table
    // doesn't count as an offline match here.
    return core.Is<OnlineMatchVsBot>() || CurrentMode() == GameMode::OfflineMatch;
}

} // namespace GameModes
