#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

/// The preference key for the date on which the number of completed challenges was last saved. Without the date, a number saved on the
/// same day of an earlier year would count as today's.
static constexpr auto progressDateKey = "DailyChallengeDate";

static bool IsStoredProgressFromToday()
{
    return Preferences::Text(progressDateKey) == VlDateTime::Now().DateOnly();
}

static QString TodaysProgressKey()
{
    return "DailyChallengeStep" + QString::number(VlDateTime::Now().DayOfYear());
}

static int ChallengesPerDay()
{
    return core.Has<PlusMembershipExpirationTime>() ? 3 : 1;
}

static void LoadTodaysProgress()
{
    core.Replace<CurrentDailyChallengeCap>(ChallengesPerDay());
    core.Replace<CurrentDailyChallengeStep>(IsStoredProgressFromToday() ? Preferences::Int(TodaysProgressKey()) : 0);
}

static void RequestWinnersChallenges(GameEntity winner, GameEntity loser)
{
    constexpr int mostClubs = 6, mostPointsOfLoser = 5;
    const auto* clubs = winner.Find<ClubsCollectedThisRound>();
    const auto hasFewClubs = clubs && clubs->Value <= mostClubs;
    if (hasFewClubs)
        core.Create<RequestChallenge>(DailyChallengeMode::WinWithout7Khaj);
    if (Tallies::TallyOf<CurrentScore>(loser) <= mostPointsOfLoser)
        core.Create<RequestChallenge>(DailyChallengeMode::OpponentUnder5Points);
}

static void CreateRequestDailyChallengeWithWinnerSystem()
{
    const auto localId = Seats::LocalId();
    if (localId == 0)
        return;
    const GameEntity player = Seats::SeatOf(localId);
    if (player.Is<Winner>())
        RequestWinnersChallenges(player, Seats::SeatOf(Seats::OtherId(localId)));
    const auto hasPlayerWonByDraw = RatedMatch::IsDraw();
    if (hasPlayerWonByDraw)
        core.Create<RequestChallenge>(DailyChallengeMode::WinWithEqualPoints);
}

static bool CountsForChallenges(GameEntity seat)
{
    const auto mode = GameModes::CurrentMode();
    const auto isCountedMode = mode && !GameModes::IsFriendsTable() && mode != GameMode::OnlineStandardMatch;
    const auto haveBothScores = Seats::SeatOf(1).Has<CurrentScore>() && Seats::SeatOf(2).Has<CurrentScore>();
    return seat.Is<Winner>() && haveBothScores && isCountedMode;
}

static void OperateTheDailyChallengeRequestSystem(CoreEntity request)
{
    const auto mode = request.Get<RequestChallenge>().Mode;
    if (DailyChallenges::HasOpenChallenge() && mode == core.Get<CurrentDailyChallengeMode>().CurrentMode)
        core.Create<ChallengeComplete>();
    request.Destroy();
}

static void GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem()
{
    LootBoxService::AddBoxes(1);
    core.Create<IncreaseGem>(DailyChallenges::RewardGems);
    // If the match has lasted beyond midnight, the progress in memory is still yesterday's.
    if (!IsStoredProgressFromToday())
        LoadTodaysProgress();
    core.Replace<CurrentDailyChallengeStep>(ValueOf<CurrentDailyChallengeStep>() + 1);
    core.Set<ShowDailyChallengeOnMenu>();
    if (DailyChallenges::HasOpenChallenge())
        DailyChallenges::DrawNewChallenge();
}

/// Raises the daily challenge limit when the player becomes a Plus member. If today's challenge is already complete, chooses a new one at
/// random.
static void ChangeDailyCapSystem()
{
    const auto isCapUnchanged = ValueOf<CurrentDailyChallengeCap>() == ChallengesPerDay();
    if (!core.Has<CurrentDailyChallengeMode>() || isCapUnchanged)
        return;
    const auto wereAllDoneForToday = !DailyChallenges::HasOpenChallenge();
    core.Replace<CurrentDailyChallengeCap>(ChallengesPerDay());
    const auto needsNextChallenge = wereAllDoneForToday && DailyChallenges::HasOpenChallenge();
    if (needsNextChallenge)
        DailyChallenges::DrawNewChallenge();
}

static void SaveCurrentDailyChallengeSystem()
{
    const auto* name = DailyChallengeModeNames[static_cast<std::size_t>(core.Get<CurrentDailyChallengeMode>().CurrentMode)];
    Preferences::Set(PrefsKeys::GetCurrentDailyChallengeKey, QString("%1_%2").arg(name).arg(VlDateTime::Now().Day));
}

static void SaveDailyChallengeStepSystem()
{
    Preferences::Set(progressDateKey, VlDateTime::Now().DateOnly());
    Preferences::Set(TodaysProgressKey(), core.Get<CurrentDailyChallengeStep>().Step);
}

static void LoadTodaysChallenge()
{
    LoadTodaysProgress();
    const auto stored = DailyChallenges::StoredChallenge();
    if (stored && IsStoredProgressFromToday())
        core.Replace<CurrentDailyChallengeMode>(*stored);
    else
        DailyChallenges::DrawNewChallenge();
}

/// Loads today's challenge as soon as the server's time is known. If no challenge is stored for today, chooses one at random. If a new day
/// begins while the application is running, waits for the main menu before choosing a new challenge.
static void LoadCurrentDailyChallengeSystem()
{
    const auto isLoaded = core.Has<CurrentDailyChallengeMode>();
    const auto wasProgressDeletedByAdmin = isLoaded && !Preferences::Has(progressDateKey);
    const auto isNewDayOnMenu = core.Is<OnMainMenu>() && !IsStoredProgressFromToday();
    if (wasProgressDeletedByAdmin)
        SaveDailyChallengeStepSystem();
    else if (!isLoaded || isNewDayOnMenu)
        LoadTodaysChallenge();
}

/// Gives the player one small task each day, or three if they are a Plus member.
struct DailyChallengesFeature : Feature {
    DailyChallengesFeature() : Feature("DailyChallengesFeature")
    {
        React<Added<Winner>, CreateRequestDailyChallengeWithWinnerSystem>(CountsForChallenges);
        React<Added<RequestChallenge>, OperateTheDailyChallengeRequestSystem>();
        React<Added<ChallengeComplete>, GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem>();
        React<Added<OnNewDailyChallengeRequestedForPlusUsers>, DailyChallenges::DrawNewChallenge>();
        React<Added<PlusMembershipExpirationTime>, ChangeDailyCapSystem>();
        React<Added<CurrentDailyChallengeMode>, SaveCurrentDailyChallengeSystem>();
        React<Added<CurrentDailyChallengeStep>, SaveDailyChallengeStepSystem>();
        React<Added<PlayfabTime>, LoadCurrentDailyChallengeSystem>();
    }
};

static const AllFeature::Registration<DailyChallengesFeature> registration;
