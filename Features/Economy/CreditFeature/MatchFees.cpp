/*
 * Decides what a match costs and pays. A game start clears the last result and charges
 * `CurrentFee`. A `Winner` leads either to a prize, which depends on the kind of table, or to a
 * refund of half the fee if the player lost and holds `HalfFeeBouns`. The balance isn't changed
 * here directly: `IncreaseCredit` requests carry the coins, and `MatchPrize` holds the amounts for
 * the result screen.
 */
#include "Features/Economy/CreditFeature/MatchFees.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

static const GameModeVeiw* TableInPlay()
{
    const auto* current = core.Find<CurrentTable>();
    return current ? current->table : nullptr;
}

static bool IsTournament(const GameModeVeiw& table)
{
    // A tournament match is played as a quick match, so the mode alone can't tell them apart.
    return table.MyMode == GameMode::OnlineQuickMatch && core.Has<TournamentGameInProgress>();
}

namespace MatchFees {

Fee CurrentFee()
{
    const auto* table = TableInPlay();
    if (!table || table->MyMode == GameMode::OfflineMatch)
        return {};
    if (IsTournament(*table)) {
        // The stage with id 0 costs the fee, and the others are free.
        const auto isPaidWithFirstStage = core.Get<TournamentGameInProgress>().id != 0;
        return {isPaidWithFirstStage ? 0 : ValueOf<TournamentFee>()};
    }
    if (GameModes::IsFriendsTable())
        return {MarketsService::instance().OnlineFriendsRoomEntryFee};
    return {table->EntryCoin, table->EntryGem};
}

int WithBoostBonus(int grant)
{
    return core.Has<BoostedAccount>() ? Balances::ClampedSum(grant, grant) : grant;
}

void DecreaseCreditWithGameStartSystem()
{
    core.Destroy<MatchPrize>();
    const auto [coins, gems] = CurrentFee();
    if (coins == 0 && gems == 0)
        return;
    core.Create<IncreaseCredit>(-coins);
    // A fee above means that there is a table, since `CurrentFee` returns zero without one.
    if (IsTournament(*TableInPlay()))
        Balances::AddToTotal(PrefsKeys::CreditInvestedInTournamentKey, coins);
    else if (!GameModes::IsFriendsTable())
        core.Create<IncreaseGem>(-gems);
}

static void ShowOnResult(int MatchPrize::* part, int amount)
{
    // Starts from the existing component, so that `Extra` doesn't erase the `Prize` set before it.
    auto paid = core.Has<MatchPrize>() ? core.Get<MatchPrize>() : MatchPrize{};
    paid.*part = amount;
    core.Replace<MatchPrize>(paid);
}

static void PayPart(int MatchPrize::* part, int amount)
{
    // The request carries the plain amount, because the boost is applied when it is processed. A
    // boosted prize of 500 is requested as 500 and shown as 1'000. Requesting 1'000 would pay
    // 2'000.
    core.Create<IncreaseCredit>(amount);
    ShowOnResult(part, WithBoostBonus(amount));
}

static void PayPrize(int prize)
{
    PayPart(&MatchPrize::Prize, prize);
}

static void PayPrizeWithVideoBonus(int prize)
{
    constexpr auto extraShare = 0.2f;
    PayPrize(prize);
    if (core.Is<GiveExteraReward>())
        PayPart(&MatchPrize::Extra, Balances::Share(prize, extraShare));
}

static void PayRefund(int amount)
{
    // `DontUseBoost` is attached first, so it is already there when `IncreaseCredit` is added. The
    // shown amount therefore isn't doubled either.
    core.Create<DontUseBoost>().Add<IncreaseCredit>(amount);
    ShowOnResult(&MatchPrize::Refund, amount);
}

/// Pays a prize for the player's first offline win of the day. The bonus for watching a video (`GiveExteraReward`) is added only if this
/// is the player's first offline win ever.
static void PayFirstOfflineWinOfTheDay()
{
    constexpr auto key = "FirstWinDate";
    constexpr auto formerKey = "FirstWinOfTheDay";
    const auto now = VlDateTime::Now();
    const auto today = now.DateOnly();
    // The former key is compared with the day of the month alone, so on the 14th a stored `14`
    // counts as today. It matters only until the first win is saved under the new key.
    const auto lastWin = Preferences::Text(key, Preferences::Text(formerKey));
    const auto todayInFormerFormat = QString::number(now.Day);
    const auto hasWonToday = lastWin == today || lastWin == todayInFormerFormat;
    const auto isFirstWinEver = lastWin.isEmpty();
    const auto prize = MarketsService::instance().FirstOfflineWinPrizeFee;
    if (isFirstWinEver)
        PayPrizeWithVideoBonus(prize);
    else if (!hasWonToday)
        PayPrize(prize);
    Preferences::Set(key, today);
}

static void PayTournamentStage()
{
    for (const auto entity : core.All<TournamentGamePrize>()) {
        const auto stage = entity.Get<TournamentGamePrize>();
        // Pays the stage in progress and stops. If no prize has its id, nothing is paid.
        if (stage.Id != core.Get<TournamentGameInProgress>().id)
            continue;
        PayPrize(stage.Prize);
        return Balances::AddToTotal(PrefsKeys::CreditWithdrawFromTournamentKey, stage.Prize);
    }
}

static void ReportToDailyChallenge(GameMode mode)
{
    if (mode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(DailyChallengeMode::OneOfflineMatchPlay);
    else if (mode == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(DailyChallengeMode::OneQuickMatchWin);
    else if (mode == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(DailyChallengeMode::OneTurboMatchWin);
}

static void PayWin(const GameModeVeiw& table)
{
    // Returns before the report, so a tournament win doesn't count as a quick match win for the
    // daily challenges. A friends' table pays no prize but does reach the report.
    if (IsTournament(table))
        return PayTournamentStage();
    if (table.MyMode == GameMode::OfflineMatch)
        PayFirstOfflineWinOfTheDay();
    else if (!GameModes::IsFriendsTable())
        PayPrizeWithVideoBonus(table.WinReward);
    ReportToDailyChallenge(table.MyMode);
}

void IncreaseCreditWithWinnerSystem(GameEntity winner)
{
    const auto* table = TableInPlay();
    const auto* seat = winner.Find<Player>();
    if (!table || !seat)
        return;
    // Rounds down to whole coins: a fee of 25 gives back 12.
    const auto halfFee = CurrentFee().Coins / 2;
    const auto hasFeeToRefund = halfFee > 0;
    const auto hasPlayerWon = seat->PlayerId == Seats::LocalId();
    if (hasPlayerWon) {
        PayWin(*table);
    } else if (hasFeeToRefund && core.Is<HalfFeeBouns>()) {
        PayRefund(halfFee);
        // Used up only by an actual refund. A defeat in a free match, such as a later tournament
        // stage, keeps it.
        core.Set<HalfFeeBouns>(false);
    }
}

} // namespace MatchFees
