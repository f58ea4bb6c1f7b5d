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

/// The date of the stored count. The count's own key has only the day of the year.
static constexpr auto countDateKey = "DailyChallengeDate";

static bool IsCountOfToday()
{
    return Preferences::Text(countDateKey) == VlDateTime::Now().DateOnly();
}

static QString CountKey()
{
    return "DailyChallengeStep" + QString::number(VlDateTime::Now().DayOfYear());
}

static int RateLimiter()
{
    return core.Has<PlusMembershipExpirationTime>() ? 3 : 1;
}

static void LoadTodaysCount()
{
    core.Replace<CurrentDailyChallengeCap>(RateLimiter());
    core.Replace<CurrentDailyChallengeStep>(IsCountOfToday() ? Preferences::Int(CountKey()) : 0);
}

static void CreateRequestDailyChallengeWithWinnerSystem()
{
    const auto local = Seats::LocalId();
    if (local == 0)
        return;
    if (Seats::SeatOf(local).Is<Winner>()) {
        const auto* clubs = Seats::SeatOf(local).Find<ClubsCollectedThisRound>();
        if (clubs && clubs->Value <= 6)
            core.Create<RequestChallenge>(DailyChallengeMode::WinWithout7Khaj);
        if (Tallies::TallyOf<CurrentScore>(Seats::SeatOf(Seats::OtherId(local))) <= 5)
            core.Create<RequestChallenge>(DailyChallengeMode::OpponentUnder5Points);
    }
    if (RatedMatch::IsDraw())
        core.Create<RequestChallenge>(DailyChallengeMode::WinWithEqualPoints);
}

static bool CountsForChallenges(GameEntity seat)
{
    const auto mode = GameModes::CurrentMode();
    return seat.Is<Winner>() && Seats::SeatOf(1).Has<CurrentScore>() && Seats::SeatOf(2).Has<CurrentScore>() && mode
        && !GameModes::IsFriendsTable() && mode != GameMode::OnlineStandardMatch;
}

static void OperateTheDailyChallengeRequestSystem(CoreEntity request)
{
    if (DailyChallenges::IsOpen() && request.Get<RequestChallenge>().Mode == core.Get<CurrentDailyChallengeMode>().CurrentMode)
        core.Create<ChallengeComplete>();
    request.Destroy();
}

static void GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem()
{
    LootBoxService::AddBoxes(1);
    core.Create<IncreaseGem>(DailyChallenges::RewardGems);
    // A match can last beyond midnight.
    if (!IsCountOfToday())
        LoadTodaysCount();
    core.Replace<CurrentDailyChallengeStep>(ValueOf<CurrentDailyChallengeStep>() + 1);
    core.Set<ShowDailyChallengeOnMenu>();
    if (DailyChallenges::IsOpen())
        DailyChallenges::DrawNew();
}

/// A player who becomes a Plus member may do more challenges at once. If the first one is done, the next is drawn.
static void RaiseAllowanceSystem()
{
    if (!core.Has<CurrentDailyChallengeMode>() || ValueOf<CurrentDailyChallengeCap>() == RateLimiter())
        return;
    const auto wasOpen = DailyChallenges::IsOpen();
    core.Replace<CurrentDailyChallengeCap>(RateLimiter());
    if (!wasOpen && DailyChallenges::IsOpen())
        DailyChallenges::DrawNew();
}

static void SaveCurrentDailyChallengeSystem()
{
    const auto* name = DailyChallengeModeNames[static_cast<std::size_t>(core.Get<CurrentDailyChallengeMode>().CurrentMode)];
    Preferences::Set(PrefsKeys::GetCurrentDailyChallengeKey, QString("%1_%2").arg(name).arg(VlDateTime::Now().Day));
}

static void SaveDailyChallengeStepSystem()
{
    Preferences::Set(countDateKey, VlDateTime::Now().DateOnly());
    Preferences::Set(CountKey(), core.Get<CurrentDailyChallengeStep>().Step);
}

/// The server's clock brings the day's challenge: the first at the login, and the next ones on the menu of a game that is left open.
static void LoadCurrentDailyChallengeSystem()
{
    const auto isLoaded = core.Has<CurrentDailyChallengeMode>();
    // An administrator can have the preferences deleted at any time.
    if (isLoaded && !Preferences::Has(countDateKey))
        return SaveDailyChallengeStepSystem();
    if (isLoaded && (IsCountOfToday() || !core.Is<OnMainMenu>()))
        return;
    LoadTodaysCount();
    if (const auto stored = DailyChallenges::Stored(); stored && IsCountOfToday())
        core.Replace<CurrentDailyChallengeMode>(*stored);
    else
        DailyChallenges::DrawNew();
}

/// One small task a day, three for Plus members.
struct DailyChallengesFeature : Feature {
    DailyChallengesFeature() : Feature("DailyChallengesFeature")
    {
        React<Added<Winner>, CreateRequestDailyChallengeWithWinnerSystem>(CountsForChallenges);
        React<Added<RequestChallenge>, OperateTheDailyChallengeRequestSystem>();
        React<Added<ChallengeComplete>, GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem>();
        React<Added<OnNewDailyChallengeRequestedForPlusUsers>, DailyChallenges::DrawNew>();
        React<Added<PlusMembershipExpirationTime>, RaiseAllowanceSystem>();
        React<Added<CurrentDailyChallengeMode>, SaveCurrentDailyChallengeSystem>();
        React<Added<CurrentDailyChallengeStep>, SaveDailyChallengeStepSystem>();
        React<Added<PlayfabTime>, LoadCurrentDailyChallengeSystem>();
    }
};

static const AllFeature::Registration<DailyChallengesFeature> registration;
