#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Handles leaving a match, returning to the menu, and closing the application.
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
    /// Opens or closes the window that asks whether to leave the match or, in the menu, to close the application. Called for the back key
    /// and for the table's "Leave" button.
    Q_INVOKABLE void OnBackKey();

    Q_INVOKABLE void QuitApp();
    /// Gives up the current match and returns to the menu.
    Q_INVOKABLE void QuitGame();
    /// Returns to the menu after the end of a match. The result stays on the screen for a few seconds.
    void QuitGameFromFinish();
    /// Returns to the menu now, instead of waiting until `QuitGameFromFinish` does so.
    void ReturnToMenuNow();

    /// Returns whether a player who leaves now loses the match and the entry fee.
    Q_INVOKABLE static bool IsLeavingCostly();

    /// Returns whether the match has ended or been forfeited, but the menu isn't shown yet.
    bool IsReturningToMenu() const { return _returnReason != ReturnReason::None; }
    /// Returns whether the player has forfeited the match and is returning to the menu.
    Q_INVOKABLE bool HasGivenUp() const { return _returnReason == ReturnReason::GivenUp; }

    MyCustomPanel* ExitGamePanel = nullptr;
    MyCustomPanel* ExitAppPanel = nullptr;
    /// Blocks taps on the table after a match. While the result is shown, this panel is transparent, and the buttons of the score screen
    /// above it still work. Then the panel hides the table until the menu appears.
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
