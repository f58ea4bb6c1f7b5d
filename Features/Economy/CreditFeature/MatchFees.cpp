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

/// One fee pays for all stages.
static void ChargeTournament()
{
    const auto* fee = core.Find<TournamentFee>();
    if (!fee || core.Get<TournamentGameInProgress>().id != 0)
        return;
    core.Create<IncreaseCredit>(-fee->Fee);
    Balances::AddToTotal(PrefsKeys::CreditInvestedInTournamentKey, fee->Fee);
}

void DecreaseCreditWithGameStartSystem()
{
    core.Remove<MatchPrize>();
    const auto* table = TableInPlay();
    if (!table || table->MyMode == GameMode::OfflineMatch)
        return;
    if (IsTournament(*table)) {
        ChargeTournament();
    } else if (GameModes::IsFriendsTable()) {
        core.Create<IncreaseCredit>(-MarketsService::instance().OnlineFriendsRoomEntryFee);
    } else {
        core.Create<IncreaseCredit>(-table->EntryCoin);
        core.Create<IncreaseGem>(-table->EntryGem);
    }
}

static void Pay(int MatchPrize::*part, int amount)
{
    core.Create<IncreaseCredit>(amount);
    auto paid = core.Has<MatchPrize>() ? core.Get<MatchPrize>() : MatchPrize{};
    paid.*part = amount;
    core.Replace<MatchPrize>(paid);
}

static void PayWithExtra(int prize)
{
    Pay(&MatchPrize::Prize, prize);
    if (core.Is<GiveExteraReward>())
        Pay(&MatchPrize::Extra, Balances::Share(prize, 0.2f));
}

/// Only the very first of these prizes brings the extra.
static void PayFirstOfflineWinOfTheDay()
{
    constexpr auto key = "FirstWinOfTheDay";
    const auto today = VlDateTime::Now().Day;
    const auto prize = MarketsService::instance().FirstOfflineWinPrizeFee;
    if (!Preferences::Has(key))
        PayWithExtra(prize);
    else if (Preferences::Text(key).toInt() != today)
        Pay(&MatchPrize::Prize, prize);
    Preferences::Set(key, QString::number(today));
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
    // Who has paid nothing keeps the bonus for another match.
    const auto refund = table->MyMode == GameMode::OfflineMatch ? 0 : table->EntryCoin / 2;
    if (seat->PlayerId == Seats::Local()) {
        PayWin(*table);
    } else if (refund > 0 && core.Is<HalfFeeBouns>()) {
        Pay(&MatchPrize::Refund, refund);
        core.Set<HalfFeeBouns>(false);
    }
}
