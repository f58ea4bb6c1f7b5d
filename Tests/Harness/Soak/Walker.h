#pragma once

#include "Tests/Harness/Soak/Controls.h"
#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"

class Stage;

/// Simulates the player of a `Walk`. They touch random controls on the screen, but prefer those that they have used least. `CurrentErrand`
/// makes some buttons more likely, so that matches begin and end.
class Walker {
public:
    enum class Errand { Browse, PlayOffline, PlayOnline, ReturnToMenu };

    /// `runFor` must run the application for `seconds`.
    Walker(Dice& dice, Journal& journal, std::function<void(float seconds)> runFor);

    /// Touches the screen, presses a key or waits.
    void Act(Stage& stage);
    /// Returns whether the player is idle at the menu and can tap its Play button.
    static bool IsAtMenu(Stage& stage);

    Errand CurrentErrand = Errand::Browse;
    /// True if the player may press the back key at the menu, which can open the window for closing the application.
    bool MayQuit = true;
    /// Texts that the player may type, such as names and gift codes. The player also types random text.
    QStringList KnownTexts;
    /// The number of times `ChooseControl` has chosen each control, by "window: control".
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
