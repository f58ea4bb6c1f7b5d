#include "Features/Table/TurnFeature/CassinoButtons.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"

/// The local player has dropped a card, and is to say what becomes of it.
static bool IsChoosing()
{
    const auto* dropped = game.Find<DroppedCard>();
    return GameModes::CurrentGame() == TypeOfGame::Cassino && dropped && dropped->WhoDroppedMe == Seats::LocalId()
        && game.Is<PossibleToPick>() && !game.Has<CassionoChangeTurn>();
}

CassinoButtons::Offer CassinoButtons::CurrentOffer()
{
    if (!IsChoosing())
        return {};
    const auto* build = game.Find<CassinoBuildable>();
    const auto* build2 = game.Find<CassinoBuild2able>();
    return {
        .Discard = game.Is<CassinoDiscardable>(),
        .Collect = game.Is<CassinoCollectable>(),
        .Build = build ? build->value : 0,
        .Build2 = build2 ? build2->value : 0,
    };
}

void CassinoButtons::Update()
{
    const auto offer = CurrentOffer();
    if (offer == _offer)
        return;
    _offer = offer;
    emit changed();
}

void CassinoButtons::EndTurn(ChangeTurnMode mode)
{
    if (IsChoosing() && game.Count<RidadBotChosenForCollect>() == 0)
        game.Replace<CassionoChangeTurn>(mode);
}
