#include "Features/Table/PlayersFeature/Seats.h"

#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

namespace Seats {

GameEntity Of(int playerId)
{
    return playerId == 1 ? game.Holder<Player1>() : playerId == 2 ? game.Holder<Player2>() : GameEntity();
}

int Other(int playerId)
{
    return 3 - playerId;
}

int InTurn()
{
    const auto* player = game.Holder<Turn>().Find<Player>();
    return player ? player->PlayerId : 0;
}

int Local()
{
    const auto* self = game.Find<Self>();
    return self ? self->SelfId : 0;
}

bool IsLocalInTurn()
{
    return InTurn() != 0 && InTurn() == Local();
}

} // namespace Seats
