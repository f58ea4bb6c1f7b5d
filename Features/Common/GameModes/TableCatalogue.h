#pragma once

#include "Features/Common/GameModes/Components.h"

#include <algorithm>
#include <array>

struct TableTerms {
    int Id = 0;
    GameMode Mode = GameMode::OfflineMatch;
    int EntryCoin = 0;
    int EntryGem = 0;
    int WinReward = 0;
    /// Bonus on rating and experience gains, in percent.
    int ExtraScore = 0;
};

namespace TableCatalogue {

inline constexpr std::array All{
    TableTerms{1, GameMode::OnlineQuickMatch, 500, 0, 900},
    TableTerms{2, GameMode::OnlineTurbo, 1'000, 0, 1'800},
    TableTerms{3, GameMode::OnlineStandardMatch, 2'500, 0, 4'500},
    TableTerms{4, GameMode::VisibleMatch, 5'000, 0, 9'000, 5},
    TableTerms{5, GameMode::OnlineQuickMatch, 20'000, 0, 36'000, 10},
    TableTerms{6, GameMode::OnlineTurbo, 500'000, 10, 900'000, 20},
    TableTerms{100, GameMode::OfflineMatch},
    TableTerms{101, GameMode::FriendsStandardMatch},
    TableTerms{102, GameMode::FriendsQuickMatch},
};

/// Returns the terms of the table with this id. For an unknown id, returns those of a free offline table.
constexpr TableTerms TermsOf(int id)
{
    const auto found = std::ranges::find(All, id, &TableTerms::Id);
    return found == All.end() ? TableTerms{id} : *found;
}

} // namespace TableCatalogue
