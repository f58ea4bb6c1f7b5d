#include "Features/Table/TurnFeature/TurnView.h"

#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <algorithm>

bool TurnView::IsOfflineOrBot()
{
    return core.Is<OnlineMatchVsBot>() || GameModes::CurrentMode() == GameMode::OfflineMatch;
}

void TurnView::Start()
{
    Listen<Added<Turn>>(game, [this](GameEntity seat) { OnTurn(seat); });
    Listen<Added<DecreasingTimer>>(game, [this](GameEntity timer) { OnDecreasingTimer(timer); });
}

void TurnView::OnTurn(GameEntity seat)
{
    const auto* player = seat.Find<Player>();
    if (!player || Seats::Local() == 0)
        return;
    _isBottomInTurn = player->PlayerId == Seats::Local();
    _isTopInTurn = !_isBottomInTurn;
    _bottomTime = _topTime = 0;
    emit changed();
}

void TurnView::OnDecreasingTimer(GameEntity timer)
{
    const auto* turn = game.Find<CurrentGameModeTurnTimer>();
    const auto seat = timer.Is<Player1TurnTimer>() ? 1 : timer.Is<Player2TurnTimer>() ? 2 : 0;
    if (!turn || seat == 0 || Seats::Local() == 0)
        return;
    auto& time = seat == Seats::Local() ? _bottomTime : _topTime;
    time = std::clamp(timer.Get<DecreasingTimer>().Value / turn->value, 0.f, 1.f);
    emit changed();
}
