#include "Features/Bots/CassinoBotActionFeature/CassinoBotActionFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"
#include "Features/Bots/CassinoBotActionFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"

#include <ranges>

static const AllFeature::Place<CassinoBotActionFeature> place;

static int WorthOfSpade()
{
    const auto* spade = core.Find<SpadeValue>();
    return spade ? spade->value : 0;
}

static bool IsSpade(GameEntity card)
{
    return card.Get<Card>().Suit == CardSuit::Spades;
}

static int WorthOf(GameEntity card)
{
    const auto isAceOrTwoOfSpades = Cards::RankOf(card) == 1 || Cards::Is(card, 2, CardSuit::Spades);
    const auto bonus = isAceOrTwoOfSpades ? 10 : Cards::Is(card, 10, CardSuit::Diamonds) ? 20 : 0;
    return 1 + bonus + (IsSpade(card) ? WorthOfSpade() : 0);
}

static constexpr BotRule rules[] = {
    {"Soor possibility", -5, [](const BotOutlook& move) { return move.LeavesSum(1, 10); }},
    {"Soor", -10, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(move.LeftSum); }},
    {"Soor possibility", -5, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Jack, Cards::King); }},
    {"Soor", -10, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Jack, Cards::King) && move.RivalHolds(move.LeftSum); }},
    {"Soor", 20, [](const BotOutlook& move) { return move.Sweeps(); }},
    {"LostAce", -6, [](const BotOutlook& move) { return move.Loses(1); }},
    {"Lost2Spade", -6, [](const BotOutlook& move) { return move.Loses(2, CardSuit::Spades); }},
    {"Lost10Diamond", -11, [](const BotOutlook& move) { return move.Loses(10, CardSuit::Diamonds); }},
};

/// Who has seven spades wins a prize.
static void ChangeSpadeValueSystem()
{
    static constexpr BotMoves::WorthByCounts<int> values{{
        {3, 4, 4, 5, 4, 4, 3, 0},
        {3, 4, 5, 5, 5, 4, 4, 0},
        {5, 6, 7, 7, 6, 5, 3, 0},
        {5, 6, 8, 10, 10, 8, 5, 0},
        {4, 4, 6, 10, 12, 12, 10, 0},
        {3, 4, 6, 8, 14, 15, 15, 0},
        {2, 3, 4, 7, 10, 30, 30, 0},
        {0, 0, 0, 0, 0, 0, 0, 0},
    }};
    if (const auto value = BotMoves::CurrentWorth<SpadesCollectedThisRound>(values))
        core.Replace<SpadeValue>(*value);
}

/// Number cards may always be left on the table instead.
static std::vector<BotMove> MovesWith(GameEntity card, const std::vector<GameEntity>& table)
{
    if (Cards::RankOf(card) > 10)
        return {BotMoves::PlayFaceCard(card, table)};
    DebugService::Log("AutoCassino");
    auto moves = BotMoves::FullAdder(card, table);
    moves.push_back(BotMoves::Trail(card, table));
    return moves;
}

static void CreateCassinoBotActionWhenTurnSystem(GameEntity seat)
{
    for (const auto former : game.All<CassinoBotAction>() | std::views::reverse)
        former.Destroy();
    const auto table = Cards::OnTable();
    for (const auto card : Cards::InHandOf(seat.Get<Player>().PlayerId))
        for (auto& move : MovesWith(card, table))
            game.Create<CassinoBotAction>(std::move(move));
}

static void FindWrongCassinoActionWhenBotMoveActionSystem(GameEntity move)
{
    const auto& action = move.Get<CassinoBotAction>();
    const auto isOfTakenBuild = [&](GameEntity left) {
        const auto* build = left.Find<CassinoBuild>();
        return build && std::ranges::any_of(action.CollectedCardsList, [&](GameEntity taken) {
            return taken.Has<CassinoBuild>() && taken.Get<CassinoBuild>().value == build->value;
        });
    };
    if (std::ranges::any_of(action.RemainOnTableCardsList, isOfTakenBuild))
        move.Set<WrongCassinoAction>();
}

static void CalculateCassinoBotMoveActionScoreSystem(const std::vector<GameEntity>& moves)
{
    const auto rivalCards = Cards::InHandOf(Seats::Other(Seats::InTurn()));
    for (const auto move : moves) {
        const auto& action = move.Get<CassinoBotAction>();
        const auto givesSpade = action.CollectedCardsList.empty() && IsSpade(action.DropCard);
        move.Replace<BotMoveActionScore>(ScoreOf({action, rivalCards}, WorthOf, rules) - (givesSpade ? WorthOfSpade() : 0));
    }
}

static void CreateTakeActionWithCassinoBotActionDataSystem()
{
    BotMoves::HandOverBest<CassinoBotAction>();
}

static bool IsAllowed(GameEntity move)
{
    return !move.Is<WrongCassinoAction>();
}

static bool IsCassino(GameEntity)
{
    return GameModes::CurrentGame() == TypeOfGame::Cassino;
}

CassinoBotActionFeature::CassinoBotActionFeature() : Feature("CassinoBotActionFeature")
{
    React<Added<SpadesCollectedThisRound>, ChangeSpadeValueSystem>(IsCassino);
    React<Added<Turn>, CreateCassinoBotActionWhenTurnSystem>(BotMoves::IsComputersTurn<TypeOfGame::Cassino>);
    React<Added<CassinoBotAction>, FindWrongCassinoActionWhenBotMoveActionSystem>();
    React<Added<CassinoBotAction>, CalculateCassinoBotMoveActionScoreSystem>(IsAllowed);
    React<Added<BotMoveActionScore>, CreateTakeActionWithCassinoBotActionDataSystem>(Holding<CassinoBotAction>);
}
