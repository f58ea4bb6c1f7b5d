#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <algorithm>
#include <array>
#include <ranges>

/// A move that the computer considers in Ridad or Cassino.
struct BotMove {
    GameEntity DropCard;
    /// The captured table cards, followed by the dropped card. Empty if the move captures nothing.
    std::vector<GameEntity> CollectedCardsList;
    /// Also contains the dropped card if the move captures nothing.
    std::vector<GameEntity> RemainOnTableCardsList;
};

/// Functions for the computer player, shared by several games.
namespace BotMoves {

/// A filter for systems: returns whether this game is being played.
template <TypeOfGame Type>
bool IsPlayed(GameEntity)
{
    return GameModes::CurrentGame() == Type;
}

/// A filter for systems that react to a new turn: returns whether it is the computer's turn in this game.
template <TypeOfGame Type>
bool IsComputersTurn(GameEntity seat)
{
    return seat.Has<Bot>() && IsPlayed<Type>(seat) && GameModes::IsOfflineOrBot();
}

/// Returns the computer's seat, or null if it has none. If the computer has both seats, returns the one whose turn it is.
GameEntity ComputersSeat();
/// Returns the cards in the hand of the computer's opponent. The computer may look at these cards to rate its moves. Call this only during
/// the computer's turn.
std::vector<GameEntity> RivalHand();

/// The value of capturing one more card of a suit, as `values[own][rivals]`. `own` and `rivals` are the numbers of cards of this suit that
/// the computer and its opponent have captured in this round.
template <class Value>
using TableByOwnAndRivalsCount = std::array<std::array<Value, 8>, 8>;

/// Returns the current value of capturing one more card of a suit. Returns nothing if there is no computer player, or if `values` has no
/// entry for the current counts. `Collected` is the component that counts the captured cards of this suit.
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

/// Returns the move that leaves the card on the table and captures nothing.
BotMove PlainDrop(GameEntity dropCard);
BotMove FirstCaptureOrPlainDrop(GameEntity dropCard);
/// Returns captures with a number card. Each capture takes one or more groups of table cards. The ranks in each group add up to the number
/// card's rank.
///
/// The result can include illegal captures, which must not be played:
///
/// - In Cassino, a capture may split a build.
/// - In Ridad, a capture may leave another possible group on the table.
std::vector<BotMove> AllCapturesWith(GameEntity dropCard);

/// Replaces the moves of the last turn with the moves that `movesWith` returns for these cards. `Action` is the component that stores a
/// move.
template <class Action>
void ListMoves(const std::vector<GameEntity>& cards, std::vector<BotMove> (*movesWith)(GameEntity card))
{
    // Starting with the newest entity is the fastest way to destroy them.
    for (const auto former : game.All<Action>() | std::views::reverse)
        former.Destroy();
    for (const auto card : cards)
        for (auto& move : movesWith(card))
            game.Create<Action>(std::move(move));
}

/// Returns the move with the highest score, or the first one if several have it.
template <class Action>
const BotMove& BestMove()
{
    const auto scoreOf = [](GameEntity move) { return move.Get<BotMoveActionScore>().value; };
    const GameEntity best = std::ranges::max(game.All<Action, BotMoveActionScore>(), {}, scoreOf);
    return best.Get<Action>();
}

/// Makes the computer play this move. Replaces a move that was chosen earlier.
void PlayMove(const BotMove& move);

} // namespace BotMoves
