/*
 * Finds seats and their numbers through the components `Player1`, `Player2`, `Turn` and `Self`.
 * What isn't known comes back as a null entity or 0.
 */
#include "Features/Table/PlayersFeature/Seats.h"

#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

namespace Seats {

GameEntity SeatOf(int playerId)
{
    return playerId == 1 ? game.Holder<Player1>() : playerId == 2 ? game.Holder<Player2>() : GameEntity();
}

int OtherId(int playerId)
{
    // 3 - 1 is 2 and 3 - 2 is 1. An unknown 0 gives 3, for which `SeatOf` returns a null entity.
    return 3 - playerId;
}

int IdInTurn()
{
    const auto* player = game.Holder<Turn>().Find<Player>();
    return player ? player->PlayerId : 0;
}

int LocalId()
{
    const auto* self = game.Find<Self>();
    return self ? self->SelfId : 0;
}

bool IsLocalInTurn()
{
    // Without the first test, an unknown turn and an unknown local seat would compare as 0 == 0
    // and give true.
    return IdInTurn() != 0 && IdInTurn() == LocalId();
}

} // namespace Seats
