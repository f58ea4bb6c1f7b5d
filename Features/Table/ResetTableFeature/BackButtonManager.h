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
    Q_PROPERTY(QList<MyCustomPanel*> panelsToOpenAfterQuittingGame MEMBER PanelsToOpenAfterQuittingGame)
    Q_PROPERTY(QQuickItem* menu MEMBER Menu)
    Q_PROPERTY(bool isTableGone MEMBER _isTableGone NOTIFY isTableGoneChanged)

public:
    using SceneObject::SceneObject;

    /// The phone's back key.
    Q_INVOKABLE void OnBackKey();

    Q_INVOKABLE void QuitApp();
    /// Leaves a running game.
    Q_INVOKABLE void QuitGame();
    /// Goes back to the menu once there is a winner.
    void QuitGameFromFinish();
    /// The player has seen enough of the result.
    void ReturnToMenuNow();

    /// The player has given the match up, and the menu is not there yet.
    Q_INVOKABLE bool IsLeaving() const { return isLoading && _way == Exit::Leaving; }

    MyCustomPanel* ExitGamePanel = nullptr;
    MyCustomPanel* ExitAppPanel = nullptr;
    /// Takes all taps on the way out, and hides the table once that is gone.
    MyCustomPanel* LoadingBeforeExitGamePanel = nullptr;
    QList<MyCustomPanel*> PanelsToCloseAfterQuittingGame;
    QList<MyCustomPanel*> PanelsToOpenAfterQuittingGame;
    QQuickItem* Menu = nullptr;

    /// A way out of a game is being taken; another is not begun.
    bool isLoading = false;

signals:
    void isTableGoneChanged();

protected:
    void Start() override;

private:
    enum class Exit { Leaving, Finished };

    void Begin(Exit exit);
    Routine LeaveGame(Exit exit);
    Routine ReturnToMenu();
    Routine QuitSoon();
    Routine ShowAdAtStart();
    void ClearTable();
    void SetTableGone(bool isGone);

    /// The player has given it up, or has seen the result.
    bool _isTableGone = false;
    Exit _way = Exit::Finished;
    Routine _exit;
    Routine _return;
    Routine QuitCr;
    Routine _adAtStart;
};
