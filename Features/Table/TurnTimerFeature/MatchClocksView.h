#pragma once

#include "Engine/SceneObject.h"

/// The clocks of an online match, for the current turn and for the time until the next round.
class MatchClocksView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MatchClocksView::Clock clock MEMBER _clock NOTIFY changed)
    Q_PROPERTY(int seconds MEMBER _seconds NOTIFY changed)
    Q_PROPERTY(int marks MEMBER _marks NOTIFY changed)
    Q_PROPERTY(int allMarks READ AllMarks CONSTANT)

public:
    /// The clock that is shown. `OpponentsGrace` is the extra time in which an opponent's late move may still arrive.
    enum Clock { None, MyTurn, OpponentsTurn, OpponentsGrace, NextRound };
    Q_ENUM(Clock)

    static int AllMarks() { return 40; }

protected:
    void Update() override;

private:
    void ShowTurn(int playerId, float secondsLeft);
    void Show(Clock clock, float secondsLeft, float length);
    void Hide() { Show(None, 0, 1); }

    Clock _clock = None;
    int _seconds = 0;
    /// The remaining time, as the number of marks on the clock that are still coloured. A full clock has `AllMarks` of them.
    int _marks = 0;
};
