#pragma once

#include "Features/Progress/TournamentFeature/Components.h"

namespace TournamentService {

inline constexpr int Stages = 5;

/// No entity before the first load.
inline CoreEntity StageOf(int id)
{
    for (const auto stage : core.All<TournamentGameUi>())
        if (stage.Get<TournamentGameUi>().id == id)
            return stage;
    return {};
}

inline int PrizeOf(int id)
{
    const auto* prize = StageOf(id).Find<TournamentGamePrize>();
    return prize ? prize->Prize : 0;
}

/// The preference that holds what the opponent of a stage looked like.
inline QString OpponentAvatarKey(int id)
{
    return QString("TournamentOpAvatarIdOnGame: %1").arg(id);
}

} // namespace TournamentService
