#pragma once

#include "Tests/Harness/Soak/Controls.h"
#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"

class Stage;

/// The player of a walk. He may touch whatever is on the screen, likes best what he has touched least, and has an
/// errand that makes some buttons likelier, so that matches do begin and end.
class Walker {
public:
    enum class Errand { Browse, PlayOffline, PlayOnline, GoHome };

    /// `pass` lets game time go by.
    Walker(Dice& dice, Journal& journal, std::function<void(float seconds)> pass);

    /// One touch, key or pause for thought.
    void Act(Stage& stage);
    /// At the menu with no window open, and its buttons within reach.
    static bool IsHome(Stage& stage);

    Errand CurrentErrand = Errand::Browse;
    /// Whether he may press the back key at the menu, which asks to close the game.
    bool MayQuit = true;
    /// What he may type, beside nonsense.
    QStringList Phrases;
    /// By "window: control".
    QMap<QString, int> Touches;

private:
    bool PlayCard(const std::vector<Control>& controls);
    const Control& Choose(const std::vector<Control>& controls);
    double LikingFor(const Control& control) const;

    void Use(const Control& control);
    void Tap(QPointF place, float secondsHeld = 0);
    void Drag(QPointF from, QPointF by);
    void Type();
    void Touch(QEvent::Type type, QPointF place);
    void Press(int key, const QString& text = {});

    Dice& _dice;
    Journal& _journal;
    std::function<void(float)> _pass;
    QQuickWindow* _window = nullptr;
};
