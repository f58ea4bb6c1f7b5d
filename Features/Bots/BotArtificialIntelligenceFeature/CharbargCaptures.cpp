/*
 * Gives each new Charbarg move its starting value and then adjusts the captures. The first rating
 * counts the won cards, using the club value that `ChangeClubValueSystem` stores in `core`. Later
 * steps reward a sweep, overwrite the value if the opponent could sweep next, judge the use of a
 * Jack, lower similar captures, and penalise Queens and Kings in the last round. They need the
 * first rating to have run, since `AddValue` reads the stored value.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

#include <cmath>

using namespace BotActions;

void ChangeClubValueSystem()
{
    constexpr float sevenClubsWin = 7;
    // With 5 own and 3 rival clubs, the next club is worth 1.9. With 6 own clubs, the next one is
    // the seventh and is worth 7, whatever the opponent has. The other entries for 7 clubs on
    // either side are 0.
    static constexpr BotMoves::TableByOwnAndRivalsCount<float> nextClubValues{{
        {0.7f, 0.8f, 0.9f, 1.0f, 0.9f, 0.8f, 0.7f, 0},
        {0.8f, 0.9f, 1.0f, 1.1f, 1.0f, 0.9f, 0.8f, 0},
        {0.9f, 1.0f, 1.1f, 1.2f, 1.1f, 1.0f, 0.9f, 0},
        {1.0f, 1.1f, 1.2f, 1.3f, 1.2f, 1.1f, 1.0f, 0},
        {1.1f, 1.2f, 1.3f, 1.4f, 1.3f, 1.2f, 1.1f, 0},
        {1.3f, 1.5f, 1.7f, 1.9f, 1.7f, 1.5f, 1.3f, 0},
        {sevenClubsWin, sevenClubsWin, sevenClubsWin, sevenClubsWin, sevenClubsWin, sevenClubsWin, sevenClubsWin, sevenClubsWin},
        {0, 0, 0, 0, 0, 0, 0, 0},
    }};
    // Without an entry for the counts, `ClubValue` keeps its former value.
    if (const auto value = BotMoves::ValueAtCurrentCounts<ClubsCollectedThisRound>(nextClubValues))
        core.Replace<ClubValue>(*value);
}

// An Ace of clubs that takes the Ten of diamonds at a club value of 0.7 gets 0.2 + 0.7 + 1 + 3 =
// 4.9.
void AddPositiveActionValuesToBotActionsSystem(GameEntity move)
{
    const auto isCapture = move.Get<BotActionData>().CardIdsToChose.has_value();
    if (!isCapture) {
        // Sets 0 rather than nothing, because the systems for plain drops read this value.
        move.Replace<ActionValue>(0.f);
        return;
    }
    auto wonCards = CardsToTake(move);
    wonCards.insert(wonCards.begin(), CardToDrop(move));
    constexpr float valueOfAnyCapture = 0.2f;
    auto value = valueOfAnyCapture;
    for (const auto card : wonCards) {
        if (Cards::SuitOf(card) == CardSuit::Clubs)
            value += core.Get<ClubValue>().Value;
        if (Cards::RankOf(card) == Cards::Ace || Cards::RankOf(card) == Cards::Jack)
            value += 1;
        if (Cards::Is(card, 10, CardSuit::Diamonds) || Cards::Is(card, 2, CardSuit::Clubs))
            value += 3;
    }
    move.Replace<ActionValue>(value);
}

/// Raises the value of a sweep, a move that captures all table cards. With a Jack, only the capture of a single Jack counts as a sweep.
void AddSoorPositiveActionValueToBotActionDataSystem(GameEntity move)
{
    const auto clearsTable = CardsToLeave(move).empty();
    if (!clearsTable)
        return;
    const auto taken = CardsToTake(move);
    // Nothing is left, so `taken` is the whole table here. A Jack that clears a 4 and a 7 gets no
    // bonus.
    const auto isSingleJack = taken.size() == 1 && Cards::RankOf(taken.front()) == Cards::Jack;
    if (Cards::RankOf(CardToDrop(move)) != Cards::Jack)
        AddValue(move, 10);
    else if (isSingleJack)
        AddValue(move, 20);
}

// `remaining` must not be empty. The caller ensures this, because `SweepingRank` returns nothing
// for an empty table.
static const char* LogNumberOfSweep(const std::vector<GameEntity>& remaining)
{
    constexpr auto jack = " 1", queenOrKing = " 1.1", numberCard = " 1.2", severalCards = " 1.3";
    if (remaining.size() > 1)
        return severalCards;
    const auto rank = Cards::RankOf(remaining.front());
    if (rank < Cards::Jack)
        return numberCard;
    return rank == Cards::Jack ? jack : queenOrKing;
}

// Returns the rank that could clear `remaining` in one move. A 4 and a 3 need another 4, since 11
// - 7 = 4.
static std::optional<int> SweepingRank(const std::vector<GameEntity>& remaining)
{
    const auto sum = Cards::SumOf(remaining);
    // The size test keeps two number cards, such as 5 and 7, from passing as one face card by
    // their sum.
    const auto isSingleFaceCard = remaining.size() == 1 && Cards::IsFaceRank(sum);
    if (isSingleFaceCard)
        return sum;
    if (remaining.empty() || sum >= CaptureSum)
        return std::nullopt;
    return CaptureSum - sum;
}

void AddSoorNegativeActionValuesToBotActionsSystem(GameEntity move)
{
    constexpr int firstHandWithLookAtRivalsCards = 4;
    constexpr float worseThanOtherMoves = -32.1f, worst = -35;
    const auto* hand = game.Find<CurrentRoundHand>();
    if (!hand || hand->Value < firstHandWithLookAtRivalsCards)
        return;
    const auto remaining = CardsToLeave(move);
    const auto sweepingRank = SweepingRank(remaining);
    const auto canRivalSweep = sweepingRank && Cards::CountRank(BotMoves::RivalHand(), *sweepingRank) > 0;
    if (!canRivalSweep)
        return;
    // Replaces the value, so the gains counted so far no longer matter. A sweeping rank of Jack
    // means that a single Jack is left, as 11 minus a sum gives 10 at most.
    move.Replace<ActionValue>(sweepingRank == Cards::Jack ? worst : worseThanOtherMoves);
    LogRiskOfSweep(LogNumberOfSweep(remaining), CardToDrop(move));
}

void AddEarlyJackNegativeOrPositiveActionValuesToBotActionsSystem(GameEntity move)
{
    if (Cards::RankOf(CardToDrop(move)) != Cards::Jack)
        return;
    const auto table = Cards::OnTable();
    const auto cardsInHand = static_cast<float>(Cards::InHandOf(Seats::IdInTurn()).size());
    const auto hasTwoOfClubs = Cards::Contain(table, 2, CardSuit::Clubs);
    const auto hasTenOfDiamonds = Cards::Contain(table, 10, CardSuit::Diamonds);
    const auto wouldWasteJack = !hasTwoOfClubs && !hasTenOfDiamonds;
    if (hasTwoOfClubs)
        AddValue(move, 2);
    if (hasTenOfDiamonds)
        AddValue(move, 3);
    // With four cards in hand, this costs 20. The Jack itself is still in the hand, so it costs at
    // least 5.
    if (wouldWasteJack)
        AddValue(move, -5.f * cardsInHand);
}

struct ValuedCapture {
    GameEntity Move;
    int CardId;
    float Value;

    // The values are sums of floats, so equal ratings may differ slightly.
    bool IsSimilarTo(const ValuedCapture& other) const { return CardId == other.CardId && std::abs(Value - other.Value) < 0.01f; }
};

static std::vector<ValuedCapture> ValuedCaptures()
{
    std::vector<ValuedCapture> captures;
    for (const auto move : game.All<BotActionData>()) {
        const auto& action = move.Get<BotActionData>();
        if (action.CardIdsToChose)
            captures.push_back({move, action.CardIdToDrop, WorthOf(move)});
    }
    return captures;
}

/// Lowers the values of similar captures, so that the computer may prefer another card. Captures are similar if they play the same card
/// and have the same value. The values of n similar captures are divided by n, n times. For example, three values of 27 become 1.
void AddNegativeActionValueToSimilarBotActionsSystem(const std::vector<GameEntity>& moves)
{
    auto captures = ValuedCaptures();
    for (const auto move : moves) {
        // Must be a copy. The loop below divides the stored values, and a reference would change
        // along with them and no longer match the rest.
        const auto newCapture = *std::ranges::find(captures, move, &ValuedCapture::Move);
        const auto isSimilar = [&](const ValuedCapture& other) { return other.IsSimilarTo(newCapture); };
        // At least 1, because the capture is similar to itself.
        const auto divisorPerMove = static_cast<float>(std::ranges::count_if(captures, isSimilar));
        for (auto& other : captures)
            if (isSimilar(other))
                other.Value /= divisorPerMove;
    }
    for (const auto& [move, cardId, value] : captures)
        move.Replace<ActionValue>(value);
}

void AddPictureNegativeActionValueOnLastRoundToBotActionDataSystem(GameEntity move)
{
    const auto* round = game.Find<CurrentRound>();
    const auto isLastRound = round && round->Value == 6;
    if (isLastRound && Cards::RankOf(CardToDrop(move)) > Cards::Jack)
        AddValue(move, -100);
}
