#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Introduces new players, step by step, to the game for which the application was built. Also explains the rules of the other two games.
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
    /// If Ridad is the selected game, warns the player that its rules are different, and explains them. Does nothing in the Ridad
    /// application, where the introduction explains the rules.
    Q_INVOKABLE void ShowRidadWarning();
    /// Records that the player has seen the rules of the selected game.
    Q_INVOKABLE static void MarkRulesAsSeen();
    /// Shows the rules of the selected game, unless the player has already seen them. Waits until no other window is open in the menu.
    /// Doesn't show the rules of Ridad, because `ShowRidadWarning` does that.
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
