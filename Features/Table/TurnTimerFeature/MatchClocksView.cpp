#include "Features/Table/TurnTimerFeature/MatchClocksView.h"

#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <cmath>

static bool HasRoomPassedTurn()
{
    return RoomTable::Number("Turn") == Seats::OtherId(Seats::IdInTurn());
}

void MatchClocksView::Update()
{
    if (const auto* timer = game.Holder<NextMatchCountdown>().Find<DecreasingTimer>())
        return Show(NextRound, timer->Value, NextMatchCountdown::Length);
    // The room passes the turn even after the last card.
    if (Cards::AreAllPlayed())
        return Hide();

    const auto playerId = game.Is<Player1TurnTimer>() ? 1 : 2;
    const auto turnTimer = playerId == 1 ? game.Holder<Player1TurnTimer>() : game.Holder<Player2TurnTimer>();
    const auto turnClock = playerId == Seats::LocalId() ? MyTurn : OpponentsTurn;
    if (const auto* timer = turnTimer.Find<DecreasingTimer>())
        return Show(turnClock, timer->Value, game.Get<CurrentGameModeTurnTimer>().value);
    if (const auto* timer = core.Holder<OpponentExtraTimer>().Find<DecreasingTimerCore>())
        return Show(OpponentsGrace, timer->Value, OpponentExtraTimer::Length);
    // Once the room has passed the turn, `Turn` follows in a moment, and with it the next clock.
    if (!HasRoomPassedTurn())
        Hide();
}

void MatchClocksView::Show(Clock clock, float secondsLeft, float length)
{
    secondsLeft = std::max(secondsLeft, 0.f);
    const auto seconds = static_cast<int>(clock == NextRound ? secondsLeft : std::ceil(secondsLeft));
    const auto shareLeft = std::min(secondsLeft / length, 1.f);
    const auto marks = static_cast<int>(std::ceil(shareLeft * static_cast<float>(AllMarks())));
    if (clock == _clock && seconds == _seconds && marks == _marks)
        return;
    _clock = clock;
    _seconds = seconds;
    _marks = marks;
    emit changed();
}
