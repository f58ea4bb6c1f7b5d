/*
 * Picks the computer's move in Ridad. A new turn turns the cards in hand into candidate moves,
 * which are stored as entities. Marked subset moves are left out, the others are scored by the
 * prizes and rules below, and the new scores make the best move be played. In debug mode, readable
 * copies of the candidates are kept as well, which play no part in the choice.
 */
#include "Features/Bots/RidadBotActionFeature/RidadBotActionFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"
#include "Features/Bots/RidadBotActionFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/AutoCollectFeature/SubsetMoves.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<RidadBotActionFeature> registration;

static constexpr auto Clubs = CardSuit::Clubs;
static constexpr auto Diamonds = CardSuit::Diamonds;

// Points for captured cards. An entry without a suit counts for that rank in every suit.
static constexpr BotPrize prizes[] = {
    {"Ace", 10, Cards::Ace},
    {"Jack", 10, Cards::Jack},
    {"2Club", 20, 2, Clubs},
    {"10Diamond", 30, 10, Diamonds},
};

// The seven itself is part of `TakenSum`, so it is subtracted first. Taking a 4 gives 11 - 7 = 4,
// which counts, while taking a 5 and a 6 gives 18 - 7 = 11, which doesn't. The "Soor" rule
// excludes this card, so a sweep with it is only rewarded through this test.
static bool ClearsSmallSumWithSevenOfDiamonds(const BotOutlook& move)
{
    const auto tableSum = move.TakenSum - 7;
    return move.Drops(7, Diamonds) && 1 <= tableSum && tableSum <= 10;
}

// The points that a move gains or loses, besides those for captured cards. Playing a Jack or the seven of diamonds costs points, because
// these cards can capture everything on the table later.
static constexpr BotRule rules[] = {
    {"Soor possibility", -15, [](const BotOutlook& move) { return move.LeavesSum(1, 10); }},
    {"Soor", -100, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(move.LeftSum); }},
    {"SoorPossibility", -15, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Queen, Cards::King); }},
    {"Soor", -100, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Queen, Cards::King) && move.RivalHolds(move.LeftSum); }},
    {"Soor", 100, [](const BotOutlook& move) { return move.Sweeps() && !move.Drops(Cards::Jack) && !move.Drops(7, Diamonds); }},
    {"SoorD7", 100, ClearsSmallSumWithSevenOfDiamonds},
    {"EarlyJack", -25, [](const BotOutlook& move) { return move.Drops(Cards::Jack); }},
    {"EarlyD7", -30, [](const BotOutlook& move) { return move.Drops(7, Diamonds); }},
    {"lostJack", -40, [](const BotOutlook& move) { return move.GivesAway(Cards::Jack); }},
    {"LostD7", -50, [](const BotOutlook& move) { return move.GivesAway(7, Diamonds); }},
    {"LostAce", -6, [](const BotOutlook& move) { return move.GivesAway(Cards::Ace); }},
    {"Lost2Club", -11, [](const BotOutlook& move) { return move.GivesAway(2, Clubs); }},
    {"Lost10Diamond", -16, [](const BotOutlook& move) { return move.GivesAway(10, Diamonds); }},
    {"SoorPossibilityD7", -100, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(7, Diamonds); }},
};

static std::vector<BotMove> MovesWith(GameEntity card)
{
    // A card that can't be dropped adds no candidates to the list.
    if (!card.Is<PossibleToDrop>())
        return {};
    // These cards get one candidate, and their captures aren't rated against each other.
    const auto leavesNoChoice = Cards::IsFaceCard(card) || LegalPicks::ClearsTable(card);
    if (leavesNoChoice)
        return {BotMoves::FirstCaptureOrPlainDrop(card)};
    DebugService::Log("AutoRidad");
    auto moves = BotMoves::AllCapturesWith(card);
    // A number card is only dropped plainly if it captures nothing. Unlike in Cassino, a possible
    // capture can't be declined.
    if (moves.empty())
        moves.push_back(BotMoves::PlainDrop(card));
    return moves;
}

static void CreateRidadBotActionWhenTurnSystem(GameEntity seat)
{
    BotMoves::ListMoves<RidadBotAction>(Cards::InHandOf(seat.Get<Player>().PlayerId), MovesWith);
}

static const std::vector<GameEntity>& CollectedBy(GameEntity move)
{
    return move.Get<RidadBotAction>().CollectedCardsList;
}

// Whether a move is a subset depends on the other moves, so all listed moves are passed together
// and not just the new ones. The moves aren't destroyed here; `IsWorthScoring` later keeps the
// marked ones from getting a score.
static void RemoveSubsetRidadBotMoveActionSystem()
{
    MarkSubsetMoves(game.All<RidadBotAction>(), CollectedBy);
}

static void CalculateRidadBotMoveActionScoreSystem(const std::vector<GameEntity>& moves)
{
    // Fetched once for the whole batch, since the rules test every move against the same rival
    // hand.
    const auto rivalCards = BotMoves::RivalHand();
    for (const auto move : moves)
        move.Replace<BotMoveActionScore>(ScoreOf({move.Get<RidadBotAction>(), rivalCards}, prizes, rules));
}

static void CreateTakeActionWithRidadBotActionDataSystem()
{
    BotMoves::PlayMove(BotMoves::BestMove<RidadBotAction>());
}

static void CreateDebugerRidadBotActionWhenRidadBotActionSystem(const std::vector<GameEntity>& moves)
{
    // Copies from the last batch stay until the next one arrives, so they can still be inspected
    // after the move was played.
    for (const auto oldCopy : game.All<DebugerRidadBotAction>())
        oldCopy.Destroy();
    for (const auto move : moves) {
        const auto& action = move.Get<RidadBotAction>();
        const auto debugCopy = game.Create<DebugerRidadBotAction>(
            Cards::RankOf(action.DropCard), Cards::RanksOf(action.CollectedCardsList), Cards::RanksOf(action.RemainOnTableCardsList));
        debugCopy.Set<SubsetRidadAutoCollectMove>(move.Is<SubsetRidadAutoCollectMove>());
        // Subset moves have no score, so their copies go without one too.
        if (const auto* score = move.Find<BotMoveActionScore>())
            debugCopy.Add<BotMoveActionScore>(*score);
    }
}

static bool IsWorthScoring(GameEntity move)
{
    return !move.Is<SubsetRidadAutoCollectMove>();
}

static bool IsDebugMode(GameEntity)
{
    return GameController::instance().IsDebugMode;
}

RidadBotActionFeature::RidadBotActionFeature() : Feature("RidadBotActionFeature")
{
    React<Added<Turn>, CreateRidadBotActionWhenTurnSystem>(BotMoves::IsComputersTurn<TypeOfGame::Ridad>);
    React<Added<RidadBotAction>, RemoveSubsetRidadBotMoveActionSystem>();
    // The filter reads the marker set by the reaction above, so these two must keep their order.
    // Otherwise subset moves would be scored and could be chosen.
    React<Added<RidadBotAction>, CalculateRidadBotMoveActionScoreSystem>(IsWorthScoring);
    // Cassino moves carry the same score component, so the filter keeps them from starting a Ridad
    // move.
    React<Added<BotMoveActionScore>, CreateTakeActionWithRidadBotActionDataSystem>(Holding<RidadBotAction>);
    // Comes after the marking and the scoring, because the copies take over both results.
    React<Added<RidadBotAction>, CreateDebugerRidadBotActionWhenRidadBotActionSystem>(IsDebugMode);
}
