/*
 * Lowers the values of Charbarg moves that leave a card on the table without capturing. Starting
 * from the value that the first rating has set, the systems deduct what the card itself is worth,
 * then the risk of a sweep, then what the opponent could win with its present hand. The card is
 * not on the table yet, so the calculations add its rank themselves.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/MathService.h"

#include <algorithm>
#include <QStringList>

using namespace BotActions;

// True if the hand has exactly two cards and each is a Jack or has this rank. The card to be
// dropped is still in the hand and counts as one of them.
static bool IsJackTheOnlyAlternativeTo(int rank)
{
    const auto hand = Cards::InHandOf(Seats::IdInTurn());
    const auto count = Cards::CountRank(hand, Cards::Jack) + Cards::CountRank(hand, rank);
    return hand.size() == 2 && count == 2;
}

// A Ten of diamonds loses 3 + 0.7 = 3.7. If a Jack is the only other card, the 3.7 is given back.
// For a Two of clubs, only the 2 is given back, and the club value stays deducted.
void AddNegativeActionValuesToBotActionsWithNullListAccordingToDroppingCardValueSystem(GameEntity move)
{
    constexpr float twoOfClubsLoss = 2, tenOfDiamondsLoss = 3, tenLoss = 0.7f;
    const auto card = CardToDrop(move);
    const auto isTwoOfClubs = Cards::Is(card, 2, CardSuit::Clubs);
    const auto isTenOfDiamonds = Cards::Is(card, 10, CardSuit::Diamonds);
    auto value = WorthOf(move);
    if (Cards::SuitOf(card) == CardSuit::Clubs)
        value -= core.Get<ClubValue>().Value;
    if (Cards::RankOf(card) == Cards::Ace)
        value -= 1;
    if (Cards::RankOf(card) == Cards::Jack)
        value -= 3;
    if (isTwoOfClubs)
        value -= twoOfClubsLoss;
    if (isTwoOfClubs && IsJackTheOnlyAlternativeTo(2))
        value += twoOfClubsLoss;
    if (isTenOfDiamonds)
        value -= tenOfDiamondsLoss;
    if (Cards::RankOf(card) == 10)
        value -= tenLoss;
    if (isTenOfDiamonds && IsJackTheOnlyAlternativeTo(10))
        value += tenOfDiamondsLoss + tenLoss;
    move.Replace<ActionValue>(value);
}

void AddSoorNegativeActionValuesToBotActionsWithNullListSystem(GameEntity move)
{
    constexpr float valueIfAnyHandCouldSweep = -33;
    const auto card = CardToDrop(move);
    const auto rank = Cards::RankOf(card);
    const auto tableSum = Cards::SumOf(Cards::OnTable());
    // From a table sum of 10 on, even an Ace would raise the sum to 11 and leave no rank for a
    // sweep.
    const auto isTableTooHighToSweep = tableSum + Cards::Ace >= CaptureSum;
    if (isTableTooHighToSweep)
        return;
    const auto isFaceCard = Cards::IsFaceRank(rank);
    // On a table of 3, dropping a 5 makes 8, which a 3 would sweep. Dropping an 8 on a 4 gives -1,
    // which ends the rating below.
    const auto sweepingRank = isFaceCard ? rank : CaptureSum - tableSum - rank;
    const auto isSumTooHighToSweep = sweepingRank <= 0;
    if (isSumTooHighToSweep)
        return;
    // The deduction doesn't depend on the opponent's real hand. That hand only decides whether the
    // risk is logged.
    if (!isFaceCard)
        AddValue(move, valueIfAnyHandCouldSweep);
    const auto canThisRivalSweep = Cards::CountRank(BotMoves::RivalHand(), sweepingRank) > 0;
    if (canThisRivalSweep)
        LogRiskOfSweep(isFaceCard ? "2.1?" : "2", card);
}

// The reasons add up: at a club value of 0.7, the Two of clubs counts 0.7 + 2 = 2.7.
static float GainOf(GameEntity card)
{
    float gain = Cards::RankOf(card) == Cards::Ace ? 1 : 0;
    if (Cards::SuitOf(card) == CardSuit::Clubs)
        gain += core.Get<ClubValue>().Value;
    if (Cards::Is(card, 2, CardSuit::Clubs))
        gain += 2;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        gain += 3;
    return gain;
}

static void LogRivalGain(GameEntity card, GameEntity rivalCard, const QString& withWhat)
{
    DebugService::LogError("wont drop" + Cards::Describe(card) + " cause opponent will win with: " + Cards::Describe(rivalCard) + withWhat);
}

static void LogRivalGain(GameEntity card, GameEntity rivalCard, const std::vector<GameEntity>& tableCards)
{
    QStringList names;
    if (GameController::instance().IsDebugMode)
        std::ranges::transform(tableCards, std::back_inserter(names), Cards::Describe);
    LogRivalGain(card, rivalCard, " from its hand and " + names.join(" + ") + " From Mid");
}

static void LogRivalGainOncePerReason(GameEntity card, GameEntity rivalCard)
{
    const auto isAce = Cards::RankOf(rivalCard) == Cards::Ace, isClub = Cards::SuitOf(rivalCard) == CardSuit::Clubs;
    // Each true condition counts as 1, so an Ace of clubs is logged twice and a card without a
    // reason not at all.
    const auto reasons = isAce + isClub + Cards::Is(rivalCard, 10, CardSuit::Diamonds);
    for (int i = 0; i < reasons; ++i)
        LogRivalGain(card, rivalCard, QString());
}

static float RivalsGainFromCardAlone(GameEntity card)
{
    const auto rivalHand = BotMoves::RivalHand();
    const auto capturingRank = CaptureSum - Cards::RankOf(card);
    // Only the first card of this rank counts, even if the opponent holds several.
    const auto rivalCard = std::ranges::find(rivalHand, capturingRank, Cards::RankOf);
    if (rivalCard == rivalHand.end())
        return 0;
    LogRivalGainOncePerReason(card, *rivalCard);
    return GainOf(*rivalCard);
}

/// Returns `value` minus the opponent's possible gains if the computer drops this number card. Counts each capture in which a number card
/// takes the dropped card together with other table cards. The dropped card itself doesn't count as a gain.
static float SubtractRivalsCombinations(float value, GameEntity card)
{
    for (const auto rivalCard : BotMoves::RivalHand()) {
        // If the computer drops a 4 and the opponent holds a 5, the table must supply 11 - 4 - 5 =
        // 2.
        const auto missingSum = CaptureSum - Cards::RankOf(card) - Cards::RankOf(rivalCard);
        for (const auto& tableCards : MathService::CombinationsWithSum(Cards::OnTable(), missingSum)) {
            for (const auto tableCard : tableCards)
                value -= GainOf(tableCard);
            // Deducted again for each combination, because each is a separate possible capture.
            value -= GainOf(rivalCard);
            LogRivalGain(card, rivalCard, tableCards);
        }
    }
    return value;
}

void AddNegativeOrPositiveActionValuesToBotActionsWithNullListAccordingToOpponentHandOpportunitiesSystem(GameEntity move)
{
    const auto card = CardToDrop(move);
    const auto rank = Cards::RankOf(card);
    const auto isQueenOrKing = rank > Cards::Jack;
    // Jacks match neither branch and keep their value.
    if (rank < Cards::Jack) {
        const auto value = WorthOf(move) - RivalsGainFromCardAlone(card);
        move.Replace<ActionValue>(SubtractRivalsCombinations(value, card));
    } else if (isQueenOrKing && Cards::Contain(BotMoves::RivalHand(), rank, CardSuit::Clubs)) {
        AddValue(move, -1);
    }
}
