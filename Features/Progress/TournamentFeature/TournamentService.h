#pragma once

#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"

namespace TournamentService {

inline constexpr int Stages = 5;
/// The winner's score if a player has left the match and the real score doesn't show who has won. The loser then gets 0 points.
inline constexpr int ForfeitScore = 20;

inline int PrizeOf(int id)
{
    for (const auto stage : core.All<TournamentGamePrize>())
        if (stage.Get<TournamentGamePrize>().Id == id)
            return stage.Get<TournamentGamePrize>().Prize;
    return 0;
}

/// Returns the preference key for the avatar of the opponent in stage `id`.
inline QString OpponentAvatarKey(int id)
{
    return QString("TournamentOpAvatarIdOnGame: %1").arg(id);
}

inline std::vector<TournamentResult> Results()
{
    return ValueOf<TournamentRun>();
}

/// Returns the first stage that hasn't been played, or `Stages` if all have been played.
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

/// Returns whether the player's tournament has ended. It ends after the last stage or after the first loss. Plus members can lose once and
/// continue.
inline bool IsOver()
{
    const auto forgivenLosses = core.Is<PlusAccount>() ? 1 : 0;
    return AreAllPlayed() || LostStages() > forgivenLosses;
}

} // namespace TournamentService
