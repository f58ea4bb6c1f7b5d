#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <algorithm>
#include <array>
#include <ranges>

/// A move of Ridad or Cassino.
struct BotMove {
    GameEntity DropCard;
    /// The table cards that it takes and, behind them, the dropped card. Empty if it takes nothing.
    std::vector<GameEntity> CollectedCardsList;
    /// What lies on the table afterwards.
    std::vector<GameEntity> RemainOnTableCardsList;
};

/// What the computer players have in common.
namespace BotMoves {

/// A filter: this game is played.
template <TypeOfGame Type>
bool IsPlayed(GameEntity)
{
    return GameModes::CurrentGame() == Type;
}

/// A filter: the seat that has just got the turn is the computer's, and this game is played.
template <TypeOfGame Type>
bool IsComputersTurn(GameEntity seat)
{
    return seat.Has<Bot>() && IsPlayed<Type>(seat) && GameModes::IsOfflineOrBot();
}

/// The seat for which cards are weighed; of two computers, the one in turn.
GameEntity ComputersSeat();
/// The computer knows the other hand.
std::vector<GameEntity> RivalHand();

/// The value of winning one more card of a kind: `values[own][rivals]`, by how many of them each has won in this round.
template <class Value>
using TableByOwnAndRivalsCount = std::array<std::array<Value, 8>, 8>;

/// Returns the value at the seats' counts of `Collected`, or null if a count exceeds seven or no seat is the computer's.
template <class Collected, class Value>
std::optional<Value> ValueAtCurrentCounts(const TableByOwnAndRivalsCount<Value>& values)
{
    const auto seat = ComputersSeat();
    if (!seat)
        return {};
    const auto rival = Seats::SeatOf(Seats::OtherId(seat.Get<Player>().PlayerId));
    const auto own = static_cast<std::size_t>(Tallies::TallyOf<Collected>(seat));
    const auto rivals = static_cast<std::size_t>(Tallies::TallyOf<Collected>(rival));
    return own < values.size() && rivals < values.size() ? std::optional(values[own][rivals]) : std::nullopt;
}

/// Returns the move that takes nothing and leaves the card on the table.
BotMove PlainDrop(GameEntity dropCard);
BotMove FirstCaptureOrPlainDrop(GameEntity dropCard);
/// Every choice of groups of table cards that each add up to the rank of a number card.
std::vector<BotMove> AllCapturesWith(GameEntity dropCard);

/// Puts the moves with these cards in the place of the last turn's. `Action` is the component with the move.
template <class Action>
void ListMoves(const std::vector<GameEntity>& cards, std::vector<BotMove> (*movesWith)(GameEntity card))
{
    // From the newest to the oldest, which is the quickest way to destroy them.
    for (const auto former : game.All<Action>() | std::views::reverse)
        former.Destroy();
    for (const auto card : cards)
        for (auto& move : movesWith(card))
            game.Create<Action>(std::move(move));
}

/// The move with the highest score, the first of equal ones.
template <class Action>
const BotMove& BestMove()
{
    const auto scoreOf = [](GameEntity move) { return move.Get<BotMoveActionScore>().value; };
    const GameEntity best = std::ranges::max(game.All<Action, BotMoveActionScore>(), {}, scoreOf);
    return best.Get<Action>();
}

/// Has this move made, whatever was planned before.
void PlayMove(const BotMove& move);

} // namespace BotMoves
