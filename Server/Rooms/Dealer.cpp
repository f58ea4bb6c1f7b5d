#include "Server/Rooms/Dealer.h"

#include <algorithm>

namespace Local {

/// The pause between a drop and the next update. It lets the players' clients show the dropped card first.
static constexpr double pauseAfterDrop = 0.2;
static constexpr double pauseBeforeScoring = 1.5;
/// A little longer than the countdown on the players' screens.
static constexpr double pauseBetweenRounds = 12.5;
static constexpr int highestTotalThatPlaysOn = 63;

Dealer::Rules Dealer::Rules::Of(const QString& variant)
{
    if (variant.endsWith("TM"))
        return {.TurnTime = 10, .TimeAfterDrop = 1};
    return {.IsLong = variant.endsWith("RM") || variant.endsWith("FSM")};
}

Dealer::Dealer(Service service, int opener, Rules rules) : _service(std::move(service)), _opener(opener), _rules(rules) { }

void Dealer::Begin()
{
    if (_round == 0)
        DealRound();
}

void Dealer::DealRound()
{
    _table.emplace(_service.NewDeck());
    ++_round;
    _seatToMove = _round % 2 == 1 ? _opener : OtherSeat(_opener);
    _expectedMove = ExpectedMove::Drop;
    StartClock();
    Records::Properties changes{{"Round", QString::number(_round)}, {"RoundHand", "1"}, {"GameState", "ShouldDrop"},
        {"scores", _table->Scores()}, {"Turn", QString::number(_seatToMove)}, {"cardsData", _table->CardsData()}};
    if (_round == 1)
        changes["startGame"] = "1";
    _service.UpdateRoom(changes);
}

void Dealer::Move(int seat, const CharbargTable::CardIds& cards)
{
    if (seat != _seatToMove || seat == LateSeat() || cards.empty())
        return;
    if (_expectedMove == ExpectedMove::Drop && cards.size() == 1)
        Drop(cards[0]);
    else if (_expectedMove == ExpectedMove::Pick && cards[0] == _table->Dropped())
        Take({cards.begin() + 1, cards.end()});
}

void Dealer::Drop(int card)
{
    if (!_table->Drop(_seatToMove, card))
        return;
    _expectedMove = ExpectedMove::Nothing;
    _turnEndsAt += _rules.TimeAfterDrop;
    _service.UpdateRoom({{"DropedId", QString::number(card)}, {"cardsData", _table->CardsData()}});
    _service.After(pauseAfterDrop, [this] { _table->CanDroppedCardTake() ? AskForPick() : PassTurn({}); });
}

void Dealer::AskForPick()
{
    _expectedMove = ExpectedMove::Pick;
    _service.UpdateRoom({{"GameState", "ShouldPick"}});
}

void Dealer::Take(const CharbargTable::CardIds& cards)
{
    const auto scoresBefore = _table->Scores();
    if (!_table->Take(_seatToMove, cards))
        return;
    Records::Properties changes{{"cardsData", _table->CardsData()}, {"GameState", "ShouldDrop"}};
    if (const auto scores = _table->Scores(); scores != scoresBefore)
        changes["scores"] = scores;
    PassTurn(std::move(changes));
}

void Dealer::PassTurn(Records::Properties changes)
{
    const auto isRoundOver = _table->AreHandsEmpty() && _table->IsLastHand();
    _seatToMove = OtherSeat(_seatToMove);
    changes["Turn"] = QString::number(_seatToMove);
    _expectedMove = isRoundOver ? ExpectedMove::Nothing : ExpectedMove::Drop;
    if (_table->AreHandsEmpty() && !isRoundOver) {
        _table->DealHands();
        changes["RoundHand"] = QString::number(_table->Hand());
        changes["cardsData"] = _table->CardsData();
    }
    StartClock();
    _service.UpdateRoom(changes);
    if (isRoundOver)
        FinishRound();
}

void Dealer::StartClock()
{
    constexpr double firstTurnTime = 5;
    _turnEndsAt = _service.Now() + _rules.TurnTime + (_table->AreHandsFull() ? firstTurnTime : 0);
}

/// A player counts as late 4.5 seconds after their time has run out. After five seconds, the opponent's client leaves as the winner. By
/// then, the player must already count as late. Otherwise both players could win.
int Dealer::LateSeat() const
{
    constexpr double patience = 4.5;
    const auto isLate = _expectedMove != ExpectedMove::Nothing && _service.Now() > _turnEndsAt + patience;
    return isLate ? _seatToMove : 0;
}

void Dealer::FinishRound()
{
    _table->GiveRestToLastTaker();
    _totals[0] += _table->Score(1);
    _totals[1] += _table->Score(2);
    const auto playsOn = _rules.IsLong && std::ranges::max(_totals) <= highestTotalThatPlaysOn;
    if (!playsOn)
        return FinishMatch();
    _service.After(pauseBeforeScoring, [this] { PublishResult(); });
    _service.After(pauseBeforeScoring + pauseBetweenRounds, [this] { DealRound(); });
}

/// Publishes the points as "FinalScore" right after the last move. From then on, turns no longer time out, and a client that leaves or
/// loses its connection takes its result from "FinalScore".
///
/// The result, "TotalScore", is published only after the winner's client has answered a ping. The answer proves that the client has
/// received "FinalScore". If the winner's connection breaks before "FinalScore" arrives, the opponent wins instead.
///
/// Without the ping, both players could lose: the winner for leaving early, and the opponent because of "TotalScore".
void Dealer::FinishMatch()
{
    _service.UpdateRoom({{"FinalScore", Totals()}});
    const auto winner = _totals[0] > _totals[1] ? 1 : 2;
    const auto scoringAt = _service.Now() + pauseBeforeScoring;
    const auto decideMatch = [this, scoringAt] {
        _isDecided = true;
        _service.After(scoringAt - _service.Now(), [this] { PublishResult(); });
    };
    _service.WhenReachable(winner, decideMatch);
}

QString Dealer::Totals() const
{
    return QString("%1-%2").arg(_totals[0]).arg(_totals[1]);
}

void Dealer::PublishResult()
{
    _isDecided = false;
    _service.UpdateRoom({{"cardsData", _table->CardsData()}, {"scores", _table->Scores()}, {"TotalScore", Totals()},
        {"RoundFinish", QString::number(_round)}});
}

} // namespace Local
