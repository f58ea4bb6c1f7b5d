#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Introduces a newcomer to the game, a panel a step.
class FirstTimeViews : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<MyCustomPanel*> panels MEMBER Panels)
    Q_PROPERTY(MyCustomPanel* ridadWarningPanel MEMBER RidadWarningPanel)
    Q_PROPERTY(bool isAboutToStart READ IsAboutToStart NOTIFY changed)
    Q_PROPERTY(bool isOver READ IsOver NOTIFY changed)
    Q_PROPERTY(bool isAtOneSetTable READ IsAtOneSetTable NOTIFY tableChanged)

public:
    /// It begins or goes on once the menu has faded in.
    static bool IsAboutToStart();
    static bool IsOver() { return Windows::IsIntroductionOver(); }
    /// Beyond the last panel the introduction is over.
    Q_INVOKABLE void OnStepsClicked(int goingToPanelId);
    /// Tells what is different in Ridad, if that has just been chosen and the player was introduced to another game.
    Q_INVOKABLE void ShowRidadWarning();
    /// The player sees the rules of the chosen game.
    Q_INVOKABLE static void MarkRulesAsSeen();
    /// The rules of Charbarg or Cassino, when he chooses it for the first time and was introduced to another game.
    Q_INVOKABLE static void ShowUnknownRules();

    /// By their steps.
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
