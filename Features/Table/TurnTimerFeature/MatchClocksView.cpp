#include "Features/Table/TurnTimerFeature/MatchClocksView.h"

#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <cmath>

void MatchClocksView::Update()
{
    const auto seat = game.Is<Player1TurnTimer>() ? 1 : 2;
    const auto turn = seat == 1 ? game.Holder<Player1TurnTimer>() : game.Holder<Player2TurnTimer>();
    if (const auto* timer = game.Holder<NextMatchCountdown>().Find<DecreasingTimer>())
        Show(NextRound, timer->Value, NextMatchCountdown::Length);
    // The room passes the turn even after the last card.
    else if (Cards::AreAllPlayed())
        Show(None, 0, 1);
    else if (const auto* timer = turn.Find<DecreasingTimer>())
        Show(seat == Seats::LocalId() ? MyTurn : OpponentsTurn, timer->Value, game.Get<CurrentGameModeTurnTimer>().value);
    else if (const auto* timer = core.Holder<OpponentExtraTimer>().Find<DecreasingTimerCore>())
        Show(OpponentsGrace, timer->Value, OpponentExtraTimer::Length);
    // Once the room has passed the turn, `Turn` follows in a moment, and with it the next clock.
    else if (RoomTable::Number("Turn") != Seats::OtherId(Seats::IdInTurn()))
        Show(None, 0, 1);
}

void MatchClocksView::Show(Clock clock, float left, float length)
{
    left = std::max(left, 0.f);
    const auto shown = std::tuple(clock, static_cast<int>(clock == NextRound ? left : std::ceil(left)),
        static_cast<int>(std::ceil(std::min(left / length, 1.f) * static_cast<float>(AllMarks()))));
    if (shown == std::tuple(_clock, _seconds, _marks))
        return;
    std::tie(_clock, _seconds, _marks) = shown;
    emit changed();
}
