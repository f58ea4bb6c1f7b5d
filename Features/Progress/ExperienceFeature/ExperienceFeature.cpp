/*
 * Turns wins into experience points and keeps the player's total. A new `Winner` leads to an
 * `ExperienceUpdater` request, which is adjusted for Plus and rated matches and then added to
 * `Xp`. `Xp` is the source for the level and the points within it, and a change to it triggers
 * their recalculation. Only these two derived values are saved, and the total is rebuilt from them
 * at the start.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <climits>

using ExperienceService::LevelCap;
using PointsInLevel = XpBar;

static void SetXp(qint64 points)
{
    // The sum arrives in 64 bits, so a total beyond the range of `int` is capped here instead of
    // overflowing.
    core.Replace<Xp>(static_cast<int>(std::min<qint64>(points, INT_MAX)));
}

static void LoadExperienceSystem()
{
    // Negative stored values count as 0. The 64-bit result also keeps the multiplication by
    // `LevelCap` from overflowing.
    const auto stored = [](const char* key) -> qint64 { return std::max(0, Preferences::Int(key)); };
    // A stored level of 3 with 120 points gives 1620, the reverse of the split in
    // `UpdateLevelWhenExperienceSystem`.
    SetXp(stored(PrefsKeys::XpBarKey) + stored(PrefsKeys::LevelKey) * LevelCap);
}

static void RemoveMatchExperienceWhenStartGameSystem()
{
    // Later gains are added to this value, so it has to be gone before a new match for the count
    // to begin again.
    core.Destroy<MatchExperience>();
}

static int ExperiencePerPoint(int level)
{
    if (level < 10)
        return 10;
    return level < 50 ? 2 : 1;
}

/// Returns the local player's experience points for a win. A beginner gets a full level. For other players, the amount depends on the
/// winner's points and the local player's level. After a loss, the caller reduces the amount to a quarter.
static int GameExperience(GameEntity winner)
{
    // The request is still created in this case, but with 0 points.
    if (!winner.Has<CurrentScore>())
        return 0;
    // Levels count from 0, so a newcomer has fewer than 1000 points.
    const auto level = core.Get<Xp>().value / LevelCap;
    const auto isNewcomer = level <= 1;
    constexpr int oneFullLevel = LevelCap;
    if (isNewcomer)
        return oneFullLevel;
    const auto* total = winner.Find<TotalScore>();
    const auto totalScore = total ? total->Score : 0;
    // With a score of 60, a total of 100 and a local player at level 12, this is (60 + 100 + 40) *
    // 2 = 400 points, or 100 after a loss.
    const auto points = winner.Get<CurrentScore>().Score + totalScore + ExperienceService::RoundFinishXp;
    return points * ExperiencePerPoint(level);
}

static void CreateExperienceUpdaterWheWinnerSystem(GameEntity winner)
{
    const auto isLocalPlayer = winner == Seats::SeatOf(Seats::LocalId());
    const auto experience = GameExperience(winner);
    // The division drops fractions. A newcomer who loses gets 125 points.
    core.Create<ExperienceUpdater>(isLocalPlayer ? experience : experience / 4);
}

static bool GivesExperience(GameEntity seat)
{
    return seat.Is<Winner>() && Seats::LocalId() != 0 && GameModes::IsStrangersTable();
}

static int WithPlus(int points)
{
    // The fraction is dropped, so 33 points become 39.
    return core.Is<PlusAccount>() ? static_cast<int>(points * 1.2) : points;
}

static int BoostAndReport(int points)
{
    if (!core.Has<BoostedAccount>())
        return points;
    // Reports the points before doubling, which is exactly the amount that the boost adds.
    core.Create<BoostBonusHappened>(BoostBonusType::Xp, points);
    return 2 * points;
}

static void RewardLevels(int gainedLevels)
{
    for (int level = 0; level < gainedLevels; ++level)
        core.Create<LevelUpReward>();
    // Requested once however many levels were gained, unlike the rewards above.
    if (gainedLevels > 0)
        core.Create<RequestChallenge>(DailyChallengeMode::Grab1Level);
}

static void UpdateExperienceWhenExperienceUpdaterSystem(const std::vector<CoreEntity>& requests)
{
    int gain = 0;
    // The requests are summed first, so levels are compared once for the whole batch. With 480
    // points and a boosted request of 30, the total becomes 540, which brings one new level.
    for (const auto request : requests)
        gain += BoostAndReport(request.Get<ExperienceUpdater>().value);
    // Must be read before `SetXp` replaces the total, or no level would ever appear to be gained.
    const auto pointsBefore = core.Get<Xp>().value;
    const auto levelBefore = pointsBefore / LevelCap;
    SetXp(qint64{pointsBefore} + gain);
    core.Holder<Xp>().Replace<PreviousLevel>(levelBefore);
    core.Replace<MatchExperience>(ValueOf<MatchExperience>() + gain);
    // Calculated from `Xp` because the `Level` component is updated by a separate reaction.
    const auto levelNow = core.Get<Xp>().value / LevelCap;
    RewardLevels(levelNow - levelBefore);
}

static void UpdateLevelWhenExperienceSystem(CoreEntity experience)
{
    const auto points = experience.Get<Xp>().value;
    // A total of 1620 becomes 120 points in level 3. A negative total leaves the previous bar and
    // level in place.
    if (points >= 0)
        experience.Replace<PointsInLevel>(points % LevelCap).Replace<Level>(points / LevelCap);
}

static void SaveExperienceWhenExperienceSystem(CoreEntity experience)
{
    // Both values have to come from the same total, because `LoadExperienceSystem` adds them
    // together again.
    Preferences::Set(PrefsKeys::XpBarKey, experience.Get<PointsInLevel>().value);
    Preferences::Set(PrefsKeys::LevelKey, experience.Get<Level>().value);
}

/// Converts the results of online games against strangers into experience, and experience into levels.
struct ExperienceFeature : Feature {
    ExperienceFeature() : Feature("ExperienceFeature")
    {
        using RatedMatch::Adjust;

        AtStart<LoadExperienceSystem>();
        React<Added<StartGame>, RemoveMatchExperienceWhenStartGameSystem>();
        React<Added<Winner>, CreateExperienceUpdaterWheWinnerSystem>(GivesExperience);
        // The two adjustments have to change the requests before they are summed, since later
        // changes would no longer reach `Xp`.
        React<Added<ExperienceUpdater>, Adjust<ExperienceUpdater, WithPlus>>();
        React<Added<ExperienceUpdater>, Adjust<ExperienceUpdater, RatedMatch::WithExtraScore>>();
        React<Added<ExperienceUpdater>, UpdateExperienceWhenExperienceUpdaterSystem>();
        React<Added<Xp>, UpdateLevelWhenExperienceSystem>();
        // The system reads both components without checking, so the filter lets through only
        // entities that hold both.
        React<Added<PointsInLevel>, SaveExperienceWhenExperienceSystem>(Holding<PointsInLevel, Level>);
    }
};

static const AllFeature::Registration<ExperienceFeature> registration;
