#pragma once

#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"

namespace TournamentService {

inline constexpr int Stages = 5;
/// What the winner of a stage gets if the opponent has left, against 0.
inline constexpr int ForfeitScore = 20;

inline int PrizeOf(int id)
{
    for (const auto stage : core.All<TournamentGamePrize>())
        if (stage.Get<TournamentGamePrize>().Id == id)
            return stage.Get<TournamentGamePrize>().Prize;
    return 0;
}

/// The preference that holds what the opponent of a stage looked like.
inline QString OpponentAvatarKey(int id)
{
    return QString("TournamentOpAvatarIdOnGame: %1").arg(id);
}

inline std::vector<TournamentResult> Results()
{
    return ValueOf<TournamentRun>();
}

/// The lowest stage that is not played.
inline int NextStage()
{
    const auto results = Results();
    return static_cast<int>(std::ranges::find(results, false, &TournamentResult::IsPlayed) - results.begin());
}

inline bool AreAllPlayed()
{
    return NextStage() == Stages;
}

inline bool IsFinalWon()
{
    return AreAllPlayed() && !Results().back().IsLost();
}

inline int LostStages()
{
    return static_cast<int>(std::ranges::count_if(Results(), &TournamentResult::IsLost));
}

/// A run ends with its last stage or its first loss; a Plus member's with the second.
inline bool IsOver()
{
    const auto forgivenLosses = core.Is<PlusAccount>() ? 1 : 0;
    return AreAllPlayed() || LostStages() > forgivenLosses;
}

} // namespace TournamentService
