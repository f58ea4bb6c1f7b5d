/*
 * Turns hand cards into `BotMove` objects and makes one of them the move that the computer plays.
 * `LegalPicks::CapturesOf` supplies the sets of table cards that a card can take, `CaptureWith`
 * and `PlainDrop` work out what then stays on the table, and `PlayMove` replaces the listed moves
 * with a single entity.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"

#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TurnFeature/Components.h"

static BotMove CaptureWith(GameEntity dropCard, const std::vector<GameEntity>& taken)
{
    BotMove move{dropCard, taken, Cards::Without(Cards::OnTable(), taken)};
    move.CollectedCardsList.push_back(dropCard);
    return move;
}

namespace BotMoves {

GameEntity ComputersSeat()
{
    const auto seats = game.All<Bot, Player>();
    if (seats.empty())
        return {};
    return seats.size() == 1 ? seats.front() : game.Holder<Turn>();
}

std::vector<GameEntity> RivalHand()
{
    // The rival is whoever is not in turn, so during the opponent's turn this would be the
    // computer's own hand.
    return Cards::InHandOf(Seats::OtherId(Seats::IdInTurn()));
}

BotMove PlainDrop(GameEntity dropCard)
{
    BotMove move{dropCard, {}, Cards::OnTable()};
    move.RemainOnTableCardsList.push_back(dropCard);
    return move;
}

BotMove FirstCaptureOrPlainDrop(GameEntity dropCard)
{
    const auto captures = LegalPicks::CapturesOf(dropCard);
    return captures.empty() ? PlainDrop(dropCard) : CaptureWith(dropCard, captures.front());
}

std::vector<BotMove> AllCapturesWith(GameEntity dropCard)
{
    std::vector<BotMove> moves;
    for (const auto& taken : LegalPicks::CapturesOf(dropCard))
        moves.push_back(CaptureWith(dropCard, taken));
    return moves;
}

void PlayMove(const BotMove& move)
{
    // Must come before `Create`, or the new move would be destroyed as well.
    BotActions::DestroyListedMoves();
    const auto taken = Cards::Without(move.CollectedCardsList, {move.DropCard});
    for (const auto card : taken)
        card.Set<RidadBotChosenForCollect>();
    constexpr float valueOfOnlyMove = 100;
    // The value has no competitor, but the feature chooses only among moves that hold an
    // `ActionValue`.
    game.Create<BotActionData>(Cards::IdOf(move.DropCard), Cards::IdsOf(taken)).Add<ActionValue>(valueOfOnlyMove);
}

} // namespace BotMoves
