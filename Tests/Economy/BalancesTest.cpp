/*
 * Checks the player's coins and gems against sums worked out in the tests: random requests, the
 * boost, the upper limit, the animated label, and the fees and prizes of matches. The tests either
 * create `IncreaseCredit` and `IncreaseGem` entities or call `Play`, which charges and pays for
 * one match, and they read the balance after a step. Each test starts with 5,000 coins and 10
 * gems. Bonuses set within a test carry over from one `Play` to the next until a rule uses them
 * up, so the order of the matches matters.
 */
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/World.h"

namespace {

struct PlayerBalances : World {
    PlayerBalances() { Step(); }

    static int Coins() { return core.Get<Credit>().Value; }

    /// Makes the payments due at the start and the end of a match. The table has a fee of 25 coins and a gem, and a prize of 999 coins.
    /// Returns the change of the player's coins.
    int Play(GameMode mode, bool isWon)
    {
        const auto before = Coins();
        auto& table = *new GameModeVeiw; // `World` deletes it.
        table.MyMode = mode;
        table.EntryCoin = 25;
        table.EntryGem = 1;
        table.WinReward = 999;
        core.Replace<CurrentTable>(&table);
        game.Replace<Self>(1);
        // The user is player 1, so a lost match is one that player 2 wins. The entity is destroyed
        // again below, so that the next call starts without a winner.
        const auto winner = game.Create<Player>(isWon ? 1 : 2);
        MatchFees::DecreaseCreditWithGameStartSystem();
        MatchFees::IncreaseCreditWithWinnerSystem(winner);
        winner.Destroy();
        Step();
        return Coins() - before;
    }
};

TEST_F(PlayerBalances, FollowsEveryRequestAndSurvivesARestart)
{
    int coins = 5000, gems = 10;
    for (int round = 0; round < 200; ++round) {
        const auto isBoosted = round % 3 == 0;
        isBoosted ? void(core.Replace<BoostedAccount>(1)) : core.Destroy<BoostedAccount>();
        for (int request = Random::Int(0, 4); request > 0; --request) {
            const auto change = Random::Int(-900, 600);
            core.Create<IncreaseCredit>(change);
            core.Create<IncreaseGem>(change);
            // Only gains in coins are doubled, while losses and gems count as requested. Since the
            // range leans towards losses, the sum may fall below zero, and no lower limit is
            // expected.
            coins += isBoosted && change > 0 ? 2 * change : change;
            gems += change;
        }
        Step();
        ASSERT_EQ(Coins(), coins);
    }
    Restart();
    Step();
    EXPECT_EQ(Coins(), coins);
    EXPECT_EQ(core.Get<Gem>().Value, gems);
}

TEST_F(PlayerBalances, BoughtCoinsAreNotDoubledAndABillionIsTheLimit)
{
    core.Replace<BoostedAccount>(1);
    for (const auto change : {0, -100, 500})
        core.Create<IncreaseCredit>(change);
    core.Create<DontUseBoost>().Add<IncreaseCredit>(500);
    Step();
    // The 500 with `DontUseBoost` count once and the other 500 twice, which makes 6,400.
    EXPECT_EQ(Coins(), 5000 - 100 + 500 + 1000);
    // The boost still applies, and twice this amount would not fit into a 32-bit `int`, so the
    // limit has to hold without an overflow.
    core.Create<IncreaseCredit>(2'000'000'000);
    Step();
    EXPECT_EQ(Preferences::Int("Credit"), 1'000'000'000);
}

TEST_F(PlayerBalances, TheLabelAnimatesGainsButNotCorrections)
{
    const auto& view = CreditView::instance();
    Step();
    core.Create<IncreaseCredit>(5000);
    Step(20);
    // The label is on its way from 5,000 to 10,000 here. The replaced `Credit` below must show
    // after a single step instead.
    EXPECT_NEAR(view.Shown, 7000, 100);
    core.Replace<Credit>(12'345);
    Step();
    EXPECT_EQ(view.Shown, 12'345);
    core.Create<IncreaseCredit>(7);
    core.Create<IncreaseCredit>(-99);
    Step(100);
    EXPECT_EQ(view.Shown, 12'253);
}

TEST_F(PlayerBalances, TablesChargeAndPayByTheirMode)
{
    using enum GameMode;
    for (const auto mode : {OnlineQuickMatch, OnlineStandardMatch, OnlineTurbo, VisibleMatch}) {
        EXPECT_EQ(Play(mode, true), 999 - 25);
        EXPECT_EQ(Play(mode, false), -25);
    }
    // Four modes with two matches each have cost a gem per match.
    EXPECT_EQ(core.Get<Gem>().Value, 10 - 8);
    EXPECT_EQ(Play(FriendsQuickMatch, true), 0);
    EXPECT_EQ(Play(OfflineMatch, false), 0);

    core.Set<GiveExteraReward>();
    core.Set<HalfFeeBouns>();
    // The extra reward is a fifth of the prize without the fraction: 999 / 5 = 199. A win does not
    // use up the fee bonus.
    EXPECT_EQ(Play(OnlineTurbo, true), 999 + 199 - 25);
    core.Replace<BoostedAccount>(1);
    for (const auto mode : {OfflineMatch, FriendsQuickMatch})
        EXPECT_EQ(Play(mode, false), 0) << "who has paid nothing keeps the bonus";
    // Half of the fee of 25 is 12 without the fraction. This loss uses up the bonus, so the next
    // one costs the full 25.
    EXPECT_EQ(Play(OnlineTurbo, false), 12 - 25) << "what comes back is not doubled";
    EXPECT_EQ(Play(OnlineTurbo, false), -25);
    EXPECT_EQ(Play(OnlineTurbo, true), 2 * (999 + 199) - 25);
    // The shown prize contains the boost, but not the extra 199.
    EXPECT_EQ(core.Get<MatchPrize>().Prize, 2 * 999) << "shown as it is paid";
}

TEST_F(PlayerBalances, OnlyTheFirstOfflineWinOfADayPays)
{
    core.Set<GiveExteraReward>();
    // The two dates differ only in the month, so comparing the day of the month alone would miss
    // the third win. The extra reward, a fifth of 500, comes with the first win only.
    const std::pair<const char*, int> wins[] = {{"2026-01-27", 600}, {"2026-01-27", 0}, {"2026-02-27", 500}, {"2026-02-27", 0}};
    for (const auto& [day, gain] : wins) {
        core.Replace<PlayfabTime>(QDateTime::fromString(QString(day) + "T12:00:00Z", Qt::ISODate));
        EXPECT_EQ(Play(GameMode::OfflineMatch, true), gain) << day;
    }
}

TEST_F(PlayerBalances, ATournamentCostsOnceAndPaysEachStage)
{
    core.Replace<TournamentFee>(300);
    core.Create<TournamentGamePrize>(0, 100);
    core.Create<TournamentGamePrize>(1, 2000);
    // Stage 0 costs 300 and pays 100, stage 1 pays 2,000 without another fee, and stage 2 has no
    // prize. The table's own 25 and 999 do not count in a tournament.
    for (int stage = 0; const auto gain : {100 - 300, 2000, 0}) {
        core.Replace<TournamentGameInProgress>(stage++);
        EXPECT_EQ(Play(GameMode::OnlineQuickMatch, true), gain);
    }
    EXPECT_EQ(Preferences::Int("CreditInvestedInTournament"), 300);
    EXPECT_EQ(Preferences::Int("CreditWithdrawFromTournament"), 2100);

    // A loss at stage 1 returns nothing, as nothing was paid there, while one at stage 0 returns
    // 150 of the 300. The bonus is switched off for the last round, the one that expects -300.
    for (const auto& [stage, gain] : {std::pair{1, 0}, {0, 150 - 300}, {0, -300}}) {
        core.Set<HalfFeeBouns>(gain != -300);
        core.Replace<TournamentGameInProgress>(stage);
        EXPECT_EQ(Play(GameMode::OnlineQuickMatch, false), gain) << "half of what was paid";
    }
}

} // namespace
