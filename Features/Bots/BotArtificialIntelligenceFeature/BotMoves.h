#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/TurnView.h"

#include <algorithm>
#include <array>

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

/// A filter: the seat that has just got the turn is the computer's, and this game is played.
template <TypeOfGame Game>
bool IsComputersTurn(GameEntity seat)
{
    return seat.Has<Bot>() && GameModes::CurrentGame() == Game && TurnView::IsOfflineOrBot();
}

/// The seat for which cards are weighed; of two computers, the one in turn.
GameEntity ComputersSeat();

/// What a card is worth: a row for each count of such cards that the computer has won in this round, in it a value
/// for each count of its rival.
template <class Value>
using WorthByCounts = std::array<std::array<Value, 8>, 8>;

/// `Collected` counts the cards. There is nothing new to say once somebody has more than seven.
template <class Collected, class Value>
std::optional<Value> CurrentWorth(const WorthByCounts<Value>& values)
{
    const auto countOf = [](GameEntity seat) -> std::size_t {
        if (!seat.Has<Collected>())
            return 0;
        const auto& [count] = seat.Get<Collected>();
        return static_cast<std::size_t>(count);
    };
    const auto seat = ComputersSeat();
    if (!seat)
        return {};
    const auto own = countOf(seat);
    const auto rivals = countOf(Seats::Of(Seats::Other(seat.Get<Player>().PlayerId)));
    return own < 8 && rivals < 8 ? std::optional(values[own][rivals]) : std::nullopt;
}

BotMove Take(GameEntity dropCard, const std::vector<GameEntity>& taken, const std::vector<GameEntity>& table);
BotMove Trail(GameEntity dropCard, const std::vector<GameEntity>& table);
/// A face card takes the first table card of its rank; without one it stays on the table.
BotMove PlayFaceCard(GameEntity dropCard, const std::vector<GameEntity>& table);
/// Every choice of groups of table cards that each add up to the rank of the card.
std::vector<BotMove> FullAdder(GameEntity dropCard, const std::vector<GameEntity>& table);

/// Has this move made, whatever was planned before.
void HandOver(const BotMove& move);

/// The same for the highest score, the first of equal ones. `Action` is the component with the move.
template <class Action>
void HandOverBest()
{
    const auto moves = game.All<Action, BotMoveActionScore>();
    HandOver(
        std::ranges::max_element(moves, {}, [](GameEntity move) { return move.Get<BotMoveActionScore>().value; })->template Get<Action>());
}

} // namespace BotMoves
