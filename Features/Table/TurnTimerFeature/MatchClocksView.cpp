/*
 * Chooses at most one clock per frame and shows its time as whole seconds and coloured marks.
 * `Update` asks the countdowns in a fixed order: the next match, then the turns unless all cards
 * are played, then the opponent's extra time. The first one found goes through `Show`, which
 * signals QML only if a shown value differs.
 */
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
    const auto isRoundOver = Cards::AreAllPlayed();
    if (isRoundOver)
        return Hide();
    if (const auto* timer = game.Holder<Player1TurnTimer>().Find<DecreasingTimer>())
        return ShowTurn(1, timer->Value);
    if (const auto* timer = game.Holder<Player2TurnTimer>().Find<DecreasingTimer>())
        return ShowTurn(2, timer->Value);
    if (const auto* timer = core.Holder<OpponentExtraTimer>().Find<DecreasingTimerCore>())
        return Show(OpponentsGrace, timer->Value, OpponentExtraTimer::Length);
    // The turn clocks stop once the room names the next player, which can be before `Turn`
    // changes. Hiding here would make the clock vanish briefly between two turns.
    const auto staysUntilNextClockStarts = HasRoomPassedTurn();
    if (!staysUntilNextClockStarts)
        Hide();
}

void MatchClocksView::ShowTurn(int playerId, float secondsLeft)
{
    const auto clock = playerId == Seats::LocalId() ? MyTurn : OpponentsTurn;
    Show(clock, secondsLeft, game.Get<CurrentGameModeTurnTimer>().value);
}

void MatchClocksView::Show(Clock clock, float secondsLeft, float length)
{
    secondsLeft = std::max(secondsLeft, 0.f);
    // With 2.3 seconds left, a turn shows 3, but the wait for the next round shows 2.
    const auto seconds = static_cast<int>(clock == NextRound ? secondsLeft : std::ceil(secondsLeft));
    // Extensions can push the time above `length`: 22 of 20 seconds still gives 1 and thus 40
    // marks, while 5 of 20 gives 10.
    const auto fractionLeft = std::min(secondsLeft / length, 1.f);
    const auto marks = static_cast<int>(std::ceil(fractionLeft * static_cast<float>(AllMarks())));
    if (clock == _clock && seconds == _seconds && marks == _marks)
        return;
    _clock = clock;
    _seconds = seconds;
    _marks = marks;
    emit changed();
}
