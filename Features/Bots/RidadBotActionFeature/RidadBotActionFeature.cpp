#include "Features/Bots/RidadBotActionFeature/RidadBotActionFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"
#include "Features/Bots/RidadBotActionFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <bitset>
#include <ranges>

static const AllFeature::Place<RidadBotActionFeature> place;

static constexpr auto Clubs = CardSuit::Clubs;
static constexpr auto Diamonds = CardSuit::Diamonds;

static int WorthOf(GameEntity card)
{
    const auto rank = Cards::RankOf(card);
    return 1 + (rank == 1 || rank == Cards::Jack ? 10 : Cards::Is(card, 2, Clubs) ? 20 : Cards::Is(card, 10, Diamonds) ? 30 : 0);
}

// A Jack and the seven of diamonds take whatever lies there, so the best is to keep them.
static constexpr BotRule rules[] = {
    {"Soor possibility", -15, [](const BotOutlook& move) { return move.LeavesSum(1, 10); }},
    {"Soor", -100, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(move.LeftSum); }},
    {"SoorPossibility", -15, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Queen, Cards::King); }},
    {"Soor", -100, [](const BotOutlook& move) { return move.LeavesOneCard(Cards::Queen, Cards::King) && move.RivalHolds(move.LeftSum); }},
    {"Soor", 100, [](const BotOutlook& move) { return move.Sweeps() && !move.Drops(Cards::Jack) && !move.Drops(7, Diamonds); }},
    {"SoorD7", 100, [](const BotOutlook& move) { return move.Drops(7, Diamonds) && 8 <= move.TakenSum && move.TakenSum <= 17; }},
    {"EarlyJack", -25, [](const BotOutlook& move) { return move.Drops(Cards::Jack); }},
    {"EarlyD7", -30, [](const BotOutlook& move) { return move.Drops(7, Diamonds); }},
    {"lostJack", -40, [](const BotOutlook& move) { return move.Loses(Cards::Jack); }},
    {"LostD7", -50, [](const BotOutlook& move) { return move.Loses(7, Diamonds); }},
    {"LostAce", -6, [](const BotOutlook& move) { return move.Loses(1); }},
    {"Lost2Club", -11, [](const BotOutlook& move) { return move.Loses(2, Clubs); }},
    {"Lost10Diamond", -16, [](const BotOutlook& move) { return move.Loses(10, Diamonds); }},
    {"SoorPossibilityD7", -100, [](const BotOutlook& move) { return move.LeavesSum(1, 10) && move.RivalHolds(7, Diamonds); }},
};

static std::vector<BotMove> MovesWith(GameEntity card, const std::vector<GameEntity>& table)
{
    const auto rank = Cards::RankOf(card);
    if (rank == Cards::Jack || Cards::Is(card, 7, Diamonds))
        return {table.empty() ? BotMoves::Trail(card, table) : BotMoves::Take(card, table, table)};
    if (rank > Cards::Jack)
        return {BotMoves::PlayFaceCard(card, table)};
    DebugService::Log("AutoRidad");
    auto moves = BotMoves::FullAdder(card, table);
    if (moves.empty())
        moves.push_back(BotMoves::Trail(card, table));
    return moves;
}

static void CreateRidadBotActionWhenTurnSystem(GameEntity seat)
{
    for (const auto former : game.All<RidadBotAction>() | std::views::reverse)
        former.Destroy();
    const auto table = Cards::OnTable();
    for (const auto card : Cards::InHandOf(seat.Get<Player>().PlayerId))
        if (card.Is<PossibleToDrop>())
            for (auto& move : MovesWith(card, table))
                game.Create<RidadBotAction>(std::move(move));
}

/// Who can take more must.
static void RemoveSubsetRidadBotMoveActionSystem()
{
    using Ids = std::bitset<128>;
    const auto moves = game.All<RidadBotAction>();
    std::vector<Ids> taken(moves.size());
    for (std::size_t i = 0; i < moves.size(); ++i)
        for (const auto id : Cards::IdsOf(moves[i].Get<RidadBotAction>().CollectedCardsList))
            taken[i].set(static_cast<std::size_t>(id));
    for (std::size_t i = 0; i < moves.size(); ++i)
        if (taken[i].any()
            && std::ranges::any_of(taken, [&](const Ids& other) { return other != taken[i] && (other & taken[i]) == taken[i]; }))
            moves[i].Set<SubsetRidadAutoCollectMove>();
}

static void CalculateRidadBotMoveActionScoreSystem(const std::vector<GameEntity>& moves)
{
    const auto rivalCards = Cards::InHandOf(Seats::Other(Seats::InTurn()));
    for (const auto move : moves)
        move.Replace<BotMoveActionScore>(ScoreOf({move.Get<RidadBotAction>(), rivalCards}, WorthOf, rules));
}

static void CreateTakeActionWithRidadBotActionDataSystem()
{
    BotMoves::HandOverBest<RidadBotAction>();
}

static void CreateDebugerRidadBotActionWhenRidadBotActionSystem(const std::vector<GameEntity>& moves)
{
    for (const auto former : game.All<DebugerRidadBotAction>())
        former.Destroy();
    for (const auto move : moves) {
        const auto& action = move.Get<RidadBotAction>();
        const auto copy = game.Create<DebugerRidadBotAction>(
            Cards::RankOf(action.DropCard), Cards::RanksOf(action.CollectedCardsList), Cards::RanksOf(action.RemainOnTableCardsList));
        copy.Set<SubsetRidadAutoCollectMove>(move.Is<SubsetRidadAutoCollectMove>());
        if (const auto* score = move.Find<BotMoveActionScore>())
            copy.Add<BotMoveActionScore>(*score);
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
    React<Added<RidadBotAction>, CalculateRidadBotMoveActionScoreSystem>(IsWorthScoring);
    React<Added<BotMoveActionScore>, CreateTakeActionWithRidadBotActionDataSystem>(Holding<RidadBotAction>);
    React<Added<RidadBotAction>, CreateDebugerRidadBotActionWhenRidadBotActionSystem>(IsDebugMode);
}
