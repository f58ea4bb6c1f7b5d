#include "Features/Table/TurnFeature/CassinoButtons.h"

#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

void CassinoButtons::Start()
{
    const auto set = [this](auto member, auto value) {
        return [this, member, value] {
            this->*member = value;
            emit changed();
        };
    };
    Listen<Added<GameType>>(core, [this] { setVisible(GameModes::CurrentGame() == TypeOfGame::Cassino); });
    Listen<Added<StartGame>>(game, [this] { HideAll(); });
    Listen<Added<CassinoDiscardable>>(game, [this] {
        const auto* dropped = game.Find<DroppedCard>();
        _canDiscard = _canDiscard || (dropped && dropped->WhoDroppedMe == Seats::Local());
        emit changed();
    });
    Listen<Added<CassinoCollectable>>(game, set(&CassinoButtons::_canCollect, true));
    Listen<Removed<CassinoCollectable>>(game, set(&CassinoButtons::_canCollect, false));
    Listen<Added<CassinoBuildable>>(game, [=](GameEntity offer) { set(&CassinoButtons::_build, offer.Get<CassinoBuildable>().value)(); });
    Listen<Removed<CassinoBuildable>>(game, set(&CassinoButtons::_build, 0));
    Listen<Added<CassinoBuild2able>>(
        game, [=](GameEntity offer) { set(&CassinoButtons::_build2, offer.Get<CassinoBuild2able>().value)(); });
    Listen<Removed<CassinoBuild2able>>(game, set(&CassinoButtons::_build2, 0));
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
