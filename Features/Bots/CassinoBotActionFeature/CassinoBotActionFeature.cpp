/*
 * Picks the computer's move in Cassino through a chain of reactions, each started by a component
 * that an earlier step adds. A new turn lists the candidate moves as entities, moves that break up
 * a build are marked, the unmarked ones get a score, and the arrival of scores makes the best move
 * be played. The worth of a spade is worked out separately when the count of collected spades
 * changes, and is kept in `SpadeValue` for the scoring to read.
 */
#include "Features/Bots/CassinoBotActionFeature/CassinoBotActionFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"
#include "Features/Bots/CassinoBotActionFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<CassinoBotActionFeature> registration;

static constexpr BotPrize prizes[] = {
    {"Ace", 10, Cards::Ace},
    {"2Spade", 10, 2, CardSuit::Spades},
    {"10Diamond", 20, 10, CardSuit::Diamonds},
};

// The later rule of a pair adds to the earlier one. Leaving a sum of 6 costs 5 points, and 10 more
// if the rival holds a 6.
static constexpr BotRule rules[] = {
    {"Soor possibility", -5, [](const BotOutlook& move) { return move.LeavesSum(1, 10); }},
    {"Soor", -10, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(move.LeftSum); }},
    {"Soor possibility", -5, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Jack, Cards::King); }},
    {"Soor", -10, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Jack, Cards::King) && move.RivalHolds(move.LeftSum); }},
    {"Soor", 20, [](const BotOutlook& move) { return move.Sweeps(); }},
    {"LostAce", -6, [](const BotOutlook& move) { return move.GivesAway(Cards::Ace); }},
    {"Lost2Spade", -6, [](const BotOutlook& move) { return move.GivesAway(2, CardSuit::Spades); }},
    {"Lost10Diamond", -11, [](const BotOutlook& move) { return move.GivesAway(10, CardSuit::Diamonds); }},
};

/// Updates the value of capturing one more spade. The player with at least seven spades gets extra points for them.
static void ChangeSpadeValueSystem()
{
    // The highest entries, 30, stand where both sides are close to seven spades. The last row and
    // column are zero, because the extra points are decided once either side has seven.
    static constexpr BotMoves::TableByOwnAndRivalsCount<int> nextSpadeValues{{
        {3, 4, 4, 5, 4, 4, 3, 0},
        {3, 4, 5, 5, 5, 4, 4, 0},
        {5, 6, 7, 7, 6, 5, 3, 0},
        {5, 6, 8, 10, 10, 8, 5, 0},
        {4, 4, 6, 10, 12, 12, 10, 0},
        {3, 4, 6, 8, 14, 15, 15, 0},
        {2, 3, 4, 7, 10, 30, 30, 0},
        {0, 0, 0, 0, 0, 0, 0, 0},
    }};
    if (const auto value = BotMoves::ValueAtCurrentCounts<SpadesCollectedThisRound>(nextSpadeValues))
        core.Replace<SpadeValue>(*value);
}

/// Returns the moves to consider with this card. A number card may be left on the table even if it could capture something.
static std::vector<BotMove> MovesWith(GameEntity card)
{
    // A face card gives a single candidate, so its captures aren't rated against each other or
    // against a plain drop.
    if (Cards::IsFaceCard(card))
        return {BotMoves::FirstCaptureOrPlainDrop(card)};
    DebugService::Log("AutoCassino");
    auto moves = BotMoves::AllCapturesWith(card);
    // Added even when there are captures, so that the scores decide between them: two captures
    // give three candidates.
    moves.push_back(BotMoves::PlainDrop(card));
    return moves;
}

static void CreateCassinoBotActionWhenTurnSystem(GameEntity seat)
{
    BotMoves::ListMoves<CassinoBotAction>(Cards::InHandOf(seat.Get<Player>().PlayerId), MovesWith);
}

static void FindWrongCassinoActionWhenBotMoveActionSystem(GameEntity move)
{
    const auto& action = move.Get<CassinoBotAction>();
    // Build 0 means that a card is in no build. Without that test, a loose card left on the table
    // would match a captured loose card, and legal moves would be marked as wrong.
    const auto belongsToCapturedBuild = [&](GameEntity card) {
        const auto build = Cards::BuildOf(card);
        return build != 0 && std::ranges::count(action.CollectedCardsList, build, Cards::BuildOf) > 0;
    };
    const auto splitsBuild = std::ranges::any_of(action.RemainOnTableCardsList, belongsToCapturedBuild);
    if (splitsBuild)
        move.Set<WrongCassinoAction>();
}

// Counts spades gained times `SpadeValue`. At a value of 10, capturing two spades gives 20, and
// dropping a spade without a capture gives -10. The result is 0 while no `SpadeValue` exists.
static int ScoreOfSpades(const BotMove& move)
{
    const auto* valueOfSpade = core.Find<SpadeValue>();
    const auto losesSpade = move.CollectedCardsList.empty() && Cards::SuitOf(move.DropCard) == CardSuit::Spades;
    const auto spadesGained = losesSpade ? -1 : Cards::CountSuit(move.CollectedCardsList, CardSuit::Spades);
    if (!valueOfSpade || spadesGained == 0)
        return 0;
    const auto score = spadesGained * valueOfSpade->value;
    LogScore(losesSpade ? "LostSpade" : "Spade", score);
    return score;
}

static void CalculateCassinoBotMoveActionScoreSystem(const std::vector<GameEntity>& moves)
{
    const auto rivalCards = BotMoves::RivalHand();
    for (const auto move : moves) {
        const auto& action = move.Get<CassinoBotAction>();
        move.Replace<BotMoveActionScore>(ScoreOf({action, rivalCards}, prizes, rules, ScoreOfSpades(action)));
    }
}

static void CreateTakeActionWithCassinoBotActionDataSystem()
{
    const auto& best = BotMoves::BestMove<CassinoBotAction>();
    for (const auto card : best.RemainOnTableCardsList)
        DebugService::Log("Left on the table: " + Cards::Describe(card));
    BotMoves::PlayMove(best);
}

static bool IsAllowed(GameEntity move)
{
    return !move.Is<WrongCassinoAction>();
}

CassinoBotActionFeature::CassinoBotActionFeature() : Feature("CassinoBotActionFeature")
{
    React<Added<SpadesCollectedThisRound>, ChangeSpadeValueSystem>(BotMoves::IsPlayed<TypeOfGame::Cassino>);
    React<Added<Turn>, CreateCassinoBotActionWhenTurnSystem>(BotMoves::IsComputersTurn<TypeOfGame::Cassino>);
    React<Added<CassinoBotAction>, FindWrongCassinoActionWhenBotMoveActionSystem>();
    // `IsAllowed` reads the marker that the reaction above sets, so the check for split builds
    // must come before the scoring.
    React<Added<CassinoBotAction>, CalculateCassinoBotMoveActionScoreSystem>(IsAllowed);
    // `BotMoveActionScore` is also used for Ridad moves, so the filter limits this reaction to
    // Cassino moves.
    React<Added<BotMoveActionScore>, CreateTakeActionWithCassinoBotActionDataSystem>(Holding<CassinoBotAction>);
}
