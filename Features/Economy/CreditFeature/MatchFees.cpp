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
    return table.MyMode == GameMode::OnlineQuickMatch && core.Has<TournamentGameInProgress>();
}

namespace MatchFees {

Fee Current()
{
    const auto* table = TableInPlay();
    if (!table || table->MyMode == GameMode::OfflineMatch)
        return {};
    // In a tournament the first stage pays for all.
    if (IsTournament(*table))
        return {core.Get<TournamentGameInProgress>().id == 0 ? ValueOf<TournamentFee>() : 0};
    if (GameModes::IsFriendsTable())
        return {MarketsService::instance().OnlineFriendsRoomEntryFee};
    return {table->EntryCoin, table->EntryGem};
}

int Boosted(int grant)
{
    return core.Has<BoostedAccount>() ? Balances::ClampedSum(grant, grant) : grant;
}

void DecreaseCreditWithGameStartSystem()
{
    core.Destroy<MatchPrize>();
    const auto [coins, gems] = Current();
    if (coins == 0 && gems == 0)
        return;
    core.Create<IncreaseCredit>(-coins);
    if (IsTournament(*TableInPlay()))
        Balances::AddToTotal(PrefsKeys::CreditInvestedInTournamentKey, coins);
    else if (!GameModes::IsFriendsTable())
        core.Create<IncreaseGem>(-gems);
}

static void Show(int MatchPrize::* part, int amount)
{
    auto paid = core.Has<MatchPrize>() ? core.Get<MatchPrize>() : MatchPrize{};
    paid.*part = amount;
    core.Replace<MatchPrize>(paid);
}

static void Pay(int MatchPrize::* part, int amount)
{
    core.Create<IncreaseCredit>(amount);
    Show(part, Boosted(amount));
}

static void GiveBack(int amount)
{
    core.Create<DontUseBoost>().Add<IncreaseCredit>(amount);
    Show(&MatchPrize::Refund, amount);
}

static void PayWithExtra(int prize)
{
    Pay(&MatchPrize::Prize, prize);
    if (core.Is<GiveExteraReward>())
        Pay(&MatchPrize::Extra, Balances::Share(prize, 0.2f));
}

/// Pays for the day's first win against the computer. The extra comes only with the first such prize ever.
static void PayFirstOfflineWinOfTheDay()
{
    constexpr auto key = "FirstWinDate", formerKey = "FirstWinOfTheDay";
    const auto now = VlDateTime::Now();
    const auto today = now.DateOnly(), last = Preferences::Text(key, Preferences::Text(formerKey));
    const auto prize = MarketsService::instance().FirstOfflineWinPrizeFee;
    // Older versions stored only the day of the month.
    if (last.isEmpty())
        PayWithExtra(prize);
    else if (last != today && last != QString::number(now.Day))
        Pay(&MatchPrize::Prize, prize);
    Preferences::Set(key, today);
}

static void PayTournamentStage()
{
    for (const auto entity : core.All<TournamentGamePrize>()) {
        const auto stage = entity.Get<TournamentGamePrize>();
        if (stage.Id != core.Get<TournamentGameInProgress>().id)
            continue;
        Pay(&MatchPrize::Prize, stage.Prize);
        return Balances::AddToTotal(PrefsKeys::CreditWithdrawFromTournamentKey, stage.Prize);
    }
}

static void PayWin(const GameModeVeiw& table)
{
    if (IsTournament(table))
        return PayTournamentStage();
    if (table.MyMode == GameMode::OfflineMatch)
        PayFirstOfflineWinOfTheDay();
    else if (!GameModes::IsFriendsTable())
        PayWithExtra(table.WinReward);

    if (table.MyMode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(DailyChallengeMode::OneOfflineMatchPlay);
    else if (table.MyMode == GameMode::OnlineQuickMatch)
        core.Create<RequestChallenge>(DailyChallengeMode::OneQuickMatchWin);
    else if (table.MyMode == GameMode::OnlineTurbo)
        core.Create<RequestChallenge>(DailyChallengeMode::OneTurboMatchWin);
}

void IncreaseCreditWithWinnerSystem(GameEntity winner)
{
    const auto* table = TableInPlay();
    const auto* seat = winner.Find<Player>();
    if (!table || !seat)
        return;
    // If the match has cost nothing, the bonus is kept for another one.
    const auto refund = Current().Coins / 2;
    if (seat->PlayerId == Seats::Local()) {
        PayWin(*table);
    } else if (refund > 0 && core.Is<HalfFeeBouns>()) {
        GiveBack(refund);
        core.Set<HalfFeeBouns>(false);
    }
}

} // namespace MatchFees
