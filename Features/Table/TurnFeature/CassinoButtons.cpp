#include "Features/Table/TurnFeature/CassinoButtons.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

void CassinoButtons::Start()
{
    Listen<Added<GameType>>(core, [this] { setVisible(GameModes::CurrentGame() == TypeOfGame::Cassino); });
    Listen<Added<StartGame>>(game, [this] { HideAll(); });
    Listen<Added<CassinoDiscardable>>(game, [this] {
        const auto* dropped = game.Find<DroppedCard>();
        _canDiscard = _canDiscard || (dropped && dropped->WhoDroppedMe == Seats::Local());
        emit changed();
    });
    Listen<Added<CassinoCollectable>>(game, [this] { OfferCollect(true); });
    Listen<Removed<CassinoCollectable>>(game, [this] { OfferCollect(false); });
    Listen<Added<CassinoBuildable>>(game, [this] { OfferBuild(_build, game.Get<CassinoBuildable>().value); });
    Listen<Removed<CassinoBuildable>>(game, [this] { OfferBuild(_build, 0); });
    Listen<Added<CassinoBuild2able>>(game, [this] { OfferBuild(_build2, game.Get<CassinoBuild2able>().value); });
    Listen<Removed<CassinoBuild2able>>(game, [this] { OfferBuild(_build2, 0); });
}

void CassinoButtons::OfferCollect(bool isAllowed)
{
    _canCollect = isAllowed;
    emit changed();
}

void CassinoButtons::OfferBuild(int& button, int value)
{
    button = value;
    emit changed();
}

void CassinoButtons::EndTurn(ChangeTurnMode mode)
{
    if (game.Has<CassionoChangeTurn>() || !game.Is<PossibleToPick>())
        return;
    game.Replace<CassionoChangeTurn>(mode);
    HideAll();
}

void CassinoButtons::HideAll()
{
    _canDiscard = _canCollect = false;
    _build = _build2 = 0;
    emit changed();
}
