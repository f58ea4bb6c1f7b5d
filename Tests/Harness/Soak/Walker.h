#pragma once

#include "Tests/Harness/Soak/Controls.h"
#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"

class Stage;

/// The player of a walk. He may touch whatever is on the screen, likes best what he has touched least, and has an
/// errand that makes some buttons likelier, so that matches do begin and end.
class Walker {
public:
    enum class Errand { Browse, PlayOffline, PlayOnline, ReturnToMenu };

    /// `runFor` lets game time go by.
    Walker(Dice& dice, Journal& journal, std::function<void(float seconds)> runFor);

    /// One touch, key or pause for thought.
    void Act(Stage& stage);
    /// At the menu with no window open, and its buttons within reach.
    static bool IsAtMenu(Stage& stage);

    Errand CurrentErrand = Errand::Browse;
    /// Whether he may press the back key at the menu, which asks to close the game.
    bool MayQuit = true;
    /// What he may type, beside nonsense.
    QStringList KnownTexts;
    /// By "window: control".
    QMap<QString, int> TimesUsed;

private:
    bool PlayCard(const std::vector<Control>& controls);
    const Control& ChooseControl(const std::vector<Control>& controls);
    double WeightOf(const Control& control) const;

    void UseControl(const Control& control);
    void Tap(QPointF place, float secondsHeld = 0);
    void Drag(QPointF from, QPointF by);
    void Type();
    void SendTouch(QEvent::Type type, QPointF place);
    void PressKey(int key, const QString& text = {});

    Dice& _dice;
    Journal& _journal;
    std::function<void(float)> _runFor;
    QQuickWindow* _window = nullptr;
};
