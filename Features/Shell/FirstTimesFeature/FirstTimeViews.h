#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Introduces new players to the game in several steps, each of which is shown in a panel.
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
    /// Goes to this step. A step after the last panel ends the introduction.
    Q_INVOKABLE void OnStepsClicked(int goingToPanelId);
    /// Shows the rules of Ridad if the player has just selected it, unless the introduction has already explained them.
    Q_INVOKABLE void ShowRidadWarning();
    /// Records that the player has seen the rules of the selected game.
    Q_INVOKABLE static void MarkRulesAsSeen();
    /// Shows the rules of the selected game once the menu is free, unless the player has already seen them in the rules window or in the
    /// introduction. `ShowRidadWarning` explains Ridad instead.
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
