/*
 * Turns the results of rated matches into changes of the seasonal rating. Each change is an
 * `MMRUpdater` entity: one system creates it from the scores, others adjust it for bonuses, and
 * `UpdateMMRWhenMMRUpdaterSystem` finally adds up and destroys all requests. The new `MMRS5` then
 * leads to a new league and is saved. A penalty for leaving is charged when a match starts and
 * refunded when it ends, through the same kind of request.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

// A win or a defeat moves the rating by at least `SmallestChange`, apart from early wins and the
// defeats of beginners. Each full 5 points of lead are worth one rating point.
static constexpr int SmallestChange = 5, LeadPerRatingPoint = 5;
// Both tables are indexed by the number of the league, lowest first, and need an entry for each
// league. Higher leagues gain less and lose more: the third gains 20 and loses 10, the last gains
// 12 and loses 18.
static constexpr int WinGainByLeague[] = {25, 22, 20, 18, 15, 12};
static constexpr int DefeatLossByLeague[] = {5, 8, 10, 12, 15, 18};

// `MMRS5` must exist, which `LoadMMRSystem` ensures at the start.
static int Rating()
{
    return core.Get<MMRS5>().value;
}

static void LoadMMRSystem()
{
    core.Replace<MMRS5>(Preferences::Int(PrefsKeys::MMRS5Key));
}

static void SaveMMRSystem()
{
    Preferences::Set(PrefsKeys::MMRS5Key, Rating());
}

// The upper limits are inclusive: a rating of 100 costs nothing, 101 costs 5 and 2501 costs 25.
// The charge and the refund are both given this function, so that they use the same steps.
static int LeaverPenaltyAt(int rating)
{
    return rating <= 100 ? 0 : rating <= 1500 ? 5 : rating <= 2500 ? 20 : 25;
}

// `GainForWin` adds this and `ChangeForDefeat` subtracts it, so an expensive table raises both the
// gain and the loss. A fee of 10,999 gives -5, 11,000 gives 0 and 500,000 gives 5.
static int TableBonus()
{
    const auto fee = core.Get<CurrentTable>().table->EntryCoin;
    return fee < 11'000 ? -5 : fee < 500'000 ? 0 : 5;
}

// Up to 10 points, the league, lead and table don't matter: 7 points give 8. Otherwise, a lead of
// 32 in the third league at a table with a fee of 500,000 gives 20 + 6 + 5 = 31.
static int GainForWin(int points, int lead)
{
    const auto isEarlyWin = points <= 10;
    if (isEarlyWin)
        return points + 1;
    const auto league = static_cast<int>(Leagues::StandingOf(Rating()).League);
    return std::max(SmallestChange, WinGainByLeague[league] + lead / LeadPerRatingPoint + TableBonus());
}

// Ratings up to 99 lose nothing. In the third league, a lead of -23 at a table without a bonus
// costs 10 + 4 = 14, because the division drops the remainder. In the lowest league at a cheap
// table, -5 + 0 + 5 = 0 is turned into -5, so a defeat never brings a gain.
static int ChangeForDefeat(int lead)
{
    const auto isBeginner = Rating() <= 99;
    if (isBeginner)
        return 0;
    const auto league = static_cast<int>(Leagues::StandingOf(Rating()).League);
    return std::min(-SmallestChange, -DefeatLossByLeague[league] + lead / LeadPerRatingPoint - TableBonus());
}

static int RatingChange(bool isWon, RatedMatch::Scores round)
{
    const auto totals = RatedMatch::TotalScores().value_or(RatedMatch::Scores{});
    // Missing totals and totals of 0 to 0 are treated alike: only the round counts then.
    const auto hasTotals = totals.Mine + totals.Theirs > 0;
    const auto points = hasTotals ? round.Mine + totals.Mine : round.Mine;
    const auto lead = hasTotals ? totals.Mine - totals.Theirs : round.Mine - round.Theirs;
    return isWon ? GainForWin(points, lead) : ChangeForDefeat(lead);
}

/// Shows a message about the player's bonus rating points. If the match has ended early, the message is delayed, because
/// `DisconnectNotice` is shown in the same place for 6 s.
static Routine SayBonusAfterOpponentLeftNotice(Words words)
{
    const auto hasOpponentLeft = !game.Is<GameFinish>();
    if (hasOpponentLeft)
        co_await AdvertisementService::SecondsWithoutAd(7);
    Say(words, {.Seconds = 4});
}

static int AddMembershipBonusAndSaySo(int change)
{
    static const Words tenPercentMore{"ده درصد امتیاز لیگ بیشتر برای مشترکین پلاس ", "Ten percent more league points for Plus subscribers ",
        "10٪ نقاط دوري أكثر للمشتركين "};
    static const Words twentyPercentMore{"بیست درصد امتیاز لیگ بیشتر برای مشترکین پلاسی که بسته تقویتی دارند ",
        "Twenty percent more league points for Plus subscribers who have a boost", "20٪ نقاط دوري أكثر للمشتركين الذين لديهم حزمة معززة "};
    const auto isPlus = core.Is<PlusAccount>();
    const auto isBoosted = core.Has<BoostedAccount>();
    const auto hasBonus = isPlus || isBoosted;
    // Losses and unchanged ratings get neither a bonus nor a message.
    if (change < 1 || !hasBonus)
        return change;
    const auto hasBoth = isPlus && isBoosted;
    // Detached because the message may wait for seconds, while the changed rating is returned at
    // once.
    SayBonusAfterOpponentLeftNotice(hasBoth ? twentyPercentMore : tenPercentMore).Detach();
    const auto bonusFactor = hasBoth ? 1.2f : 1.1f;
    // The fraction is dropped: 18 points become 19 with one membership, and 21 with both.
    return static_cast<int>(change * bonusFactor);
}

static void CreateMMRUpdaterWhenWinnerSystem(const std::vector<GameEntity>& winners)
{
    const auto round = RatedMatch::RoundScores();
    if (!round)
        return;
    const auto change = RatingChange(RatedMatch::HasLocalPlayerWon(winners), *round);
    core.Create<MMRUpdater>(AddMembershipBonusAndSaySo(change));
}

// Only increases gains, in whole percent: with a boost of 10, a gain of 31 becomes 31 + 310 / 100
// = 34.
static int WithBattlePass(int change)
{
    return change > 0 ? change + change * ValueOf<BP2Boost>() / 100 : change;
}

static void SayUploadFailed(const QString& persian)
{
    Say({persian, "Failed to load information. Please ensure the quality of your internet.",
            "فشل تحميل المعلومات . يرجى التأكد من جودة الإنترنت الخاص بك."},
        {.Seconds = 5});
}

static void UpdateMMRWhenMMRUpdaterSystem(const std::vector<CoreEntity>& requests)
{
    const auto change = RatedMatch::SumAndDestroy<MMRUpdater>(requests);
    // The requests are summed before the limit of 0 applies, so their order doesn't matter. At a
    // rating of 10, changes of +20 and -25 give 5; applied one by one with the loss first, they
    // would give 20.
    core.Replace<MMRS5>(std::max(0, Rating() + change));
    if (core.Has<Backend>() && !BackendService::IsLoggedIn())
        SayUploadFailed("بارگذاری اطلاعات  موفق نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
}

static bool IsRatingUploadedTo(MyCurrentBackend backend)
{
    return !SyncState::MissingValues(SyncState::Kind::Statistics, backend).Has("MMRS5");
}

/// Informs the player if an upload has failed and both back ends still have an old rating. If uploads keep failing, this happens only
/// once.
static void ReportUnsavedRatingSystem(CoreEntity upload)
{
    // One back end with the current rating is enough. Clearing the mark allows a new message if
    // uploads fail again later.
    if (IsRatingUploadedTo(MyCurrentBackend::Playfab) || IsRatingUploadedTo(MyCurrentBackend::Nakama))
        return core.Set<UnsavedRatingReported>(false);
    const auto hasUploadFailed = upload.Has<UploadingDataToServerFailed>();
    if (!hasUploadFailed || core.Is<UnsavedRatingReported>())
        return;
    SayUploadFailed("بارگذاری اطلاعات هفتگی موفق نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
    core.Set<UnsavedRatingReported>();
}

static void UpdateLeagueWhenMMRSystem()
{
    // Catches a negative rating that didn't come from the update above, such as a loaded one. The
    // standing below reads the rating again and thus uses 0.
    if (Rating() < 0)
        core.Replace<MMRS5>(0);
    const auto standing = Leagues::StandingOf(Rating(), Leagues::MyPosition());
    core.Replace<MyRankMode>(standing.League, standing.Division);
}

/// Updates the seasonal rating at the start and at the end of rated matches, and determines the player's league.
struct MMRFeature : Feature {
    MMRFeature() : Feature("MMRFeature")
    {
        using namespace RatedMatch;
        constexpr int gainWithoutPenalty = 5;

        // Systems run in the order of this list. A new `MMRUpdater` is only adjusted by the systems below the one that creates it.
        AtStart<LoadMMRSystem>();
        React<Added<Winner>, CreateMMRUpdaterWhenWinnerSystem>(IsRatedWinner);
        React<Added<MMRUpdater>, Adjust<MMRUpdater, WithExtraScore>>();
        React<Added<MMRUpdater>, Adjust<MMRUpdater, Bonuses::ApplyDouble>>();
        React<Added<MMRUpdater>, Adjust<MMRUpdater, Bonuses::ApplyShield>>();
        // Placed below the three adjustments above, so that the refund isn't changed by them. The
        // two systems that follow are limited by `IsEarned` instead.
        React<Added<Winner>, RefundLeaverPenaltySystem<MMRS5, PreviousMMR, MMRUpdater, LeaverPenaltyAt, gainWithoutPenalty>>(IsRatedWinner);
        React<Added<MMRUpdater>, Adjust<MMRUpdater, WithBattlePass>>(IsEarned<MMRUpdater>);
        React<Added<MMRUpdater>, BP2Quests::CountGainsSystem<MMRUpdater, BP2QuestType::MMRCollect>>(IsEarned<MMRUpdater>);
        // Placed below all adjustments, so that the penalty is deducted as it is, and above the
        // update, which applies it.
        React<Added<StartGame>, ChargeLeaverPenaltySystem<MMRS5, PreviousMMR, MMRUpdater, LeaverPenaltyAt>>();
        // Must stay below every system that creates or adjusts requests, because it destroys them.
        React<Added<MMRUpdater>, UpdateMMRWhenMMRUpdaterSystem>();
        React<Added<MMRS5, MyPositionOnServer>, UpdateLeagueWhenMMRSystem>();
        React<Added<UploadingDataToServerFailed, UploadingDataToServerFinished>, ReportUnsavedRatingSystem>();
        // Placed below the league update, so that a rating corrected to 0 there is also saved as
        // 0.
        React<Added<MMRS5>, SaveMMRSystem>();
    }
};

static const AllFeature::Registration<MMRFeature> registration;
