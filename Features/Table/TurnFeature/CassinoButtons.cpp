/*
 * Derives the allowed Cassino actions from the components in `game` and turns a button press into
 * a `CassionoChangeTurn`. `Update` compares the current offer with the stored one and reports
 * differences. Both directions share `MustLocalPlayerDecide`, so a press counts only while the
 * local player has a decision to make.
 */
#include "Features/Table/TurnFeature/CassinoButtons.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"

/// Returns whether the local player must decide what to do with the card that they have dropped.
static bool MustLocalPlayerDecide()
{
    const auto* dropped = game.Find<DroppedCard>();
    const auto hasLocalPlayerDropped = dropped && dropped->WhoDroppedMe == Seats::LocalId();
    // A decision that is still being carried out empties the offer, so a second press can't
    // replace it.
    const auto hasDecided = game.Has<CassionoChangeTurn>();
    return GameModes::CurrentGame() == TypeOfGame::Cassino && hasLocalPlayerDropped && game.Is<PossibleToPick>() && !hasDecided;
}

CassinoButtons::Offer CassinoButtons::CurrentOffer()
{
    if (!MustLocalPlayerDecide())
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
    // While cards are marked for the computer's capture, presses are ignored.
    const auto isComputerCapturing = game.Count<RidadBotChosenForCollect>() > 0;
    if (MustLocalPlayerDecide() && !isComputerCapturing)
        game.Replace<CassionoChangeTurn>(mode);
}
