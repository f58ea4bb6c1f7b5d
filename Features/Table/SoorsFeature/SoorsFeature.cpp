/*
 * Checks after each capture whether it was a sweep, and records it for the player who made it. The
 * filters at the end send a captured card to one of three systems: ordinary captures, captures by
 * a Jack, and the marked seven of diamonds in Ridad. All three require an empty table and a
 * capture that isn't the last of the round. Sweeps by the local player also go into the
 * statistics.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SoorsFeature/Components.h"

// The list must not be empty. Its cards are taken to belong to one capture, so any of them names
// the player.
static int SweeperOf(const std::vector<GameEntity>& captured)
{
    return captured.back().Get<WonByPlayerCard>().PlayerId;
}

/// Returns whether this capture is made with the last card of the round. Such a capture never counts as a sweep.
static bool IsLastCapture()
{
    // Hand number 6 alone isn't enough, since earlier captures in that hand still count. No card
    // may be left in either player's hand.
    constexpr int lastHand = 6;
    const auto* hand = game.Find<CurrentRoundHand>();
    return hand && hand->Value == lastHand && game.Count<InHandCard>() == 0;
}

template <class Counter>
static void CountIfLocal(int sweeper)
{
    if (sweeper == Seats::LocalId())
        Counters::Add<Counter>();
}

static void MakeNormalSoor(int sweeper)
{
    game.Create<MadeNormalSoor>(sweeper);
    CountIfLocal<MiscStatisticSoors>(sweeper);
}

static void CreateMadeNormalSoorSystem(const std::vector<GameEntity>& captured)
{
    // The seven of diamonds is left to the next system, which only runs for a card marked
    // `D7Soor`. Without this exception, a marked seven could count twice, and an unmarked one
    // could count at all.
    const auto isD7 = GameModes::CurrentGame() == TypeOfGame::Ridad && Cards::Is(Cards::Dropped(), 7, CardSuit::Diamonds);
    if (!isD7 && game.Count<AtTableCard>() == 0 && !IsLastCapture())
        MakeNormalSoor(SweeperOf(captured));
}

static void CreateMadeNormalSoorWhenD7SoorSystem(const std::vector<GameEntity>& captured)
{
    // The mark is removed even if cards remain on the table, so it applies to one capture only.
    for (const auto card : captured)
        card.Remove<D7Soor>();
    if (game.Count<AtTableCard>() == 0 && !IsLastCapture())
        MakeNormalSoor(SweeperOf(captured));
}

static void CreateMadeJackSoorSystem(const std::vector<GameEntity>& captured)
{
    // The list includes the Jack that was played. Jack takes Jack gives two cards and two Jacks.
    // Jack takes a five gives only one Jack, and Jack takes a Jack and a five gives three cards,
    // so neither counts.
    const auto hasJackCapturedJack = captured.size() == 2 && Cards::CountRank(captured, Cards::Jack) == 2;
    const auto isTableEmpty = game.Count<AtTableCard>() == 0;
    if (!hasJackCapturedJack || !isTableEmpty || IsLastCapture())
        return;
    game.Create<MadeJackSoor>(SweeperOf(captured));
    CountIfLocal<MiscStatisticSarbazSoors>(SweeperOf(captured));
}

// This filter and `IsCapturedByJack` differ only in `IsWonByJack`, so a captured card passes at
// most one of them.
static bool IsCapturedByChoice(GameEntity card)
{
    const auto* won = card.Find<WonByPlayerCard>();
    return won && !won->IsWonByJack && GameModes::IsOfflineOrBot();
}

static bool IsCapturedByJack(GameEntity card)
{
    const auto* won = card.Find<WonByPlayerCard>();
    return won && won->IsWonByJack && GameModes::IsOfflineOrBot();
}

static bool IsCapturedD7(GameEntity card)
{
    return card.Has<WonByPlayerCard>() && card.Has<D7Soor>() && GameModes::CurrentGame() == TypeOfGame::Ridad
        && GameModes::IsOfflineOrBot();
}

/// Detects sweeps in matches against the computer. In other matches, the room server counts them.
struct SoorsFeature : Feature {
    SoorsFeature() : Feature("SoorsFeature")
    {
        React<Added<WonByPlayerCard>, CreateMadeNormalSoorSystem>(IsCapturedByChoice);
        // Either component can trigger this reaction, so the filter checks that the card has both.
        React<Added<D7Soor, WonByPlayerCard>, CreateMadeNormalSoorWhenD7SoorSystem>(IsCapturedD7);
        React<Added<WonByPlayerCard>, CreateMadeJackSoorSystem>(IsCapturedByJack);
        React<Added<CurrentRound>, Tallies::ResetRound>();
    }
};

static const AllFeature::Registration<SoorsFeature> registration;
