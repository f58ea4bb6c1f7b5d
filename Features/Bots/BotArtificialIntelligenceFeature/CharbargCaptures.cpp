#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

#include <cmath>

using namespace BotActions;

/// Who has seven clubs wins the round's largest prize.
void ChangeClubValueSystem()
{
    static constexpr BotMoves::WorthByCounts<float> values{{
        {0.7f, 0.8f, 0.9f, 1.0f, 0.9f, 0.8f, 0.7f, 0},
        {0.8f, 0.9f, 1.0f, 1.1f, 1.0f, 0.9f, 0.8f, 0},
        {0.9f, 1.0f, 1.1f, 1.2f, 1.1f, 1.0f, 0.9f, 0},
        {1.0f, 1.1f, 1.2f, 1.3f, 1.2f, 1.1f, 1.0f, 0},
        {1.1f, 1.2f, 1.3f, 1.4f, 1.3f, 1.2f, 1.1f, 0},
        {1.3f, 1.5f, 1.7f, 1.9f, 1.7f, 1.5f, 1.3f, 0},
        {7, 7, 7, 7, 7, 7, 7, 7},
        {0, 0, 0, 0, 0, 0, 0, 0},
    }};
    if (const auto value = BotMoves::WorthOfOneMore<ClubsCollectedThisRound>(values))
        core.Replace<ClubValue>(*value);
}

void AddPositiveActionValuesToBotActionsSystem(GameEntity move)
{
    if (!move.Get<BotActionData>().CardIdsToChose) {
        move.Replace<ActionValue>(0.f);
        return;
    }
    auto wonCards = CardsToTake(move);
    wonCards.insert(wonCards.begin(), CardToDrop(move));
    auto value = 0.2f;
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

/// A Jack sweeps only another Jack.
void AddSoorPositiveActionValueToBotActionDataSystem(GameEntity move)
{
    if (!CardsToLeave(move).empty())
        return;
    const auto taken = CardsToTake(move);
    if (Cards::RankOf(CardToDrop(move)) != Cards::Jack)
        AddValue(move, 10);
    else if (taken.size() == 1 && Cards::RankOf(taken.front()) == Cards::Jack)
        AddValue(move, 20);
}

/// The number that the log gives to this consideration, by what is left to be swept.
static const char* LogPointOf(const std::vector<GameEntity>& left)
{
    if (left.size() > 1)
        return " 1.3";
    const auto rank = Cards::RankOf(left.front());
    if (rank < Cards::Jack)
        return " 1.2";
    return rank == Cards::Jack ? " 1" : " 1.1";
}

/// The rank of the card with which the rival could sweep what is left, if there is one.
static std::optional<int> SweepingRank(const std::vector<GameEntity>& left)
{
    const auto sum = Cards::SumOf(left);
    const auto isSingleFaceCard = left.size() == 1 && Cards::IsFaceRank(sum);
    if (isSingleFaceCard)
        return sum;
    if (left.empty() || sum >= CaptureSum)
        return std::nullopt;
    return CaptureSum - sum;
}

/// In the second half of a round the computer looks into the rival's hand before it leaves a sweep.
void AddSoorNegativeActionValuesToBotActionsSystem(GameEntity move)
{
    constexpr int firstHandOfSecondHalf = 4;
    const auto* hand = game.Find<CurrentRoundHand>();
    if (!hand || hand->Value < firstHandOfSecondHalf)
        return;
    const auto left = CardsToLeave(move);
    const auto sweepingRank = SweepingRank(left);
    if (!sweepingRank || Cards::CountRank(BotMoves::RivalHand(), *sweepingRank) == 0)
        return;
    const auto valueOfGivenSweep = sweepingRank == Cards::Jack ? -35.f : -32.1f;
    move.Replace<ActionValue>(valueOfGivenSweep);
    LogRiskOfSweep(LogPointOf(left), CardToDrop(move));
}

void AddEarlyJackNegativeOrPositiveActionValuesToBotActionsSystem(GameEntity move)
{
    if (Cards::RankOf(CardToDrop(move)) != Cards::Jack)
        return;
    const auto table = Cards::OnTable();
    const auto cardsInHand = static_cast<float>(Cards::InHandOf(Seats::IdInTurn()).size());
    const auto hasTwoOfClubs = Cards::Contain(table, 2, CardSuit::Clubs);
    const auto hasTenOfDiamonds = Cards::Contain(table, 10, CardSuit::Diamonds);
    if (hasTwoOfClubs)
        AddValue(move, 2);
    if (hasTenOfDiamonds)
        AddValue(move, 3);
    if (!hasTwoOfClubs && !hasTenOfDiamonds)
        AddValue(move, -5.f * cardsInHand);
}

struct ValuedCapture {
    GameEntity Move;
    int CardId;
    float Value;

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

/// Captures with the same card and the same value share that value. Each of them divides all of them once more.
void AddNegativeActionValueToSimilarBotActionsSystem(const std::vector<GameEntity>& moves)
{
    auto captures = ValuedCaptures();
    for (const auto move : moves) {
        const auto capture = *std::ranges::find(captures, move, &ValuedCapture::Move);
        const auto isSimilar = [&](const ValuedCapture& other) { return other.IsSimilarTo(capture); };
        const auto count = static_cast<float>(std::ranges::count_if(captures, isSimilar));
        for (auto& other : captures)
            if (isSimilar(other))
                other.Value /= count;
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
