#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Introduces new players to the game in several steps, each of which is shown in a panel. Also explains the rules of the other games.
class FirstTimeViews : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<MyCustomPanel*> panels MEMBER Panels)
    Q_PROPERTY(MyCustomPanel* ridadWarningPanel MEMBER RidadWarningPanel)
    Q_PROPERTY(bool isAboutToStart READ IsAboutToStart NOTIFY changed)
    Q_PROPERTY(bool isOver READ IsOver NOTIFY changed)
    Q_PROPERTY(bool isAtOneSetTable READ IsAtOneSetTable NOTIFY tableChanged)

public:
    /// Returns whether the introduction will start or continue as soon as the menu has faded in.
    static bool IsAboutToStart();
    static bool IsOver() { return Windows::IsIntroductionOver(); }
    /// Shows the panel of step `goingToPanelId`. `FirstTimeStep::Done` ends the introduction.
    Q_INVOKABLE void OnStepsClicked(int goingToPanelId);
    /// Warns the player that Ridad has different rules, and explains them, if Ridad is now the selected game. Does nothing if the
    /// application was built for Ridad, because the introduction explains the rules then.
    Q_INVOKABLE void ShowRidadWarning();
    /// Records that the player has seen the rules of the selected game.
    Q_INVOKABLE static void MarkRulesAsSeen();
    /// Shows the rules of the selected game as soon as no other window is open in the menu, unless the player has already seen them in
    /// this window or in the introduction. Doesn't show the rules of Ridad, because `ShowRidadWarning` does that.
    Q_INVOKABLE static void ShowUnknownRules();

    /// Indexed by step.
    QList<MyCustomPanel*> Panels;
    MyCustomPanel* RidadWarningPanel = nullptr;

signals:
    void tableChanged();

protected:
    void Start() override;

private:
    static bool IsAtOneSetTable();
    void OnFirstTimeStep(int step);
};
