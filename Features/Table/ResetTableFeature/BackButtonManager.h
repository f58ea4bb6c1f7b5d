#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// The ways out: of a game, back to the menu, and of the application.
class BackButtonManager : public SceneObject, public Singleton<BackButtonManager> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* exitGamePanel MEMBER ExitGamePanel)
    Q_PROPERTY(MyCustomPanel* exitAppPanel MEMBER ExitAppPanel)
    Q_PROPERTY(MyCustomPanel* loadingBeforeExitGamePanel MEMBER LoadingBeforeExitGamePanel)
    Q_PROPERTY(QList<MyCustomPanel*> panelsToCloseAfterQuittingGame MEMBER PanelsToCloseAfterQuittingGame)
    Q_PROPERTY(QQuickItem* menu MEMBER Menu)
    Q_PROPERTY(bool isTableHidden MEMBER _isTableHidden NOTIFY changed)

public:
    /// The phone's back key.
    Q_INVOKABLE void OnBackKey();

    Q_INVOKABLE void QuitApp();
    /// Leaves a running game.
    Q_INVOKABLE void QuitGame();
    /// Goes back to the menu once there is a winner.
    void QuitGameFromFinish();
    /// The player has seen enough of the result.
    void ReturnToMenuNow();

    /// Who leaves now loses the match and what he has paid for it.
    Q_INVOKABLE static bool IsLeavingCostly();

    /// From the end of the match until the menu is there.
    bool IsReturningToMenu() const { return _returnReason != ReturnReason::None; }
    /// The player has given the match up, and the menu isn't there yet.
    Q_INVOKABLE bool HasGivenUp() const { return _returnReason == ReturnReason::GivenUp; }

    MyCustomPanel* ExitGamePanel = nullptr;
    MyCustomPanel* ExitAppPanel = nullptr;
    /// Takes all taps on the way out, and hides the table once that is gone.
    MyCustomPanel* LoadingBeforeExitGamePanel = nullptr;
    QList<MyCustomPanel*> PanelsToCloseAfterQuittingGame;
    QQuickItem* Menu = nullptr;

protected:
    void Start() override;

private:
    enum class ReturnReason { None, GivenUp, MatchOver };

    void StartReturning(ReturnReason reason);
    Routine LeaveTable();
    Routine ReturnToMenu();
    Routine QuitIfNoAdEnds();
    Routine ShowAdAtStart();
    void HideTable();

    ReturnReason _returnReason = ReturnReason::None;
    bool _isTableHidden = false;
    Routine _exit;
    Routine QuitCr;
    Routine _adAtStart;
};
