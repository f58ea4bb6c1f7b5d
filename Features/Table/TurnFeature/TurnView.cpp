/*
 * Turns each added `Turn` into two opposite flags for QML.
 */
#include "Features/Table/TurnFeature/TurnView.h"

#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"

void TurnView::Start()
{
    Listen<Added<Turn>>(game, [this](GameEntity seat) { OnTurn(seat); });
}

void TurnView::OnTurn(GameEntity seat)
{
    const auto* player = seat.Find<Player>();
    // Without a player on the seat or a known local seat, both flags keep their last values.
    if (!player || Seats::Local() == 0)
        return;
    _isBottomInTurn = player->PlayerId == Seats::Local();
    _isTopInTurn = !_isBottomInTurn;
    emit changed();
}
