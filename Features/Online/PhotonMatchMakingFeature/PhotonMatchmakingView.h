#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Contexts.h"

/// Shows the window where the player chooses an online table, then a single screen for all steps of the search for an opponent.
class PhotonMatchmakingView : public SceneObject, public Singleton<PhotonMatchmakingView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* searchPanel MEMBER SearchPanel)
    Q_PROPERTY(PhotonMatchmakingView::Step step MEMBER _step NOTIFY changed)
    Q_PROPERTY(bool canExit READ CanExit NOTIFY changed)
    Q_PROPERTY(int playersInRoom READ PlayersInRoom NOTIFY changed)
    Q_PROPERTY(int secondsWaited MEMBER _secondsWaited NOTIFY changed)
    Q_PROPERTY(int countdown MEMBER _countdown NOTIFY changed)
    Q_PROPERTY(QVariantMap table MEMBER _table NOTIFY searchBegan)
    Q_PROPERTY(QVariantMap me MEMBER _me NOTIFY searchBegan)
    Q_PROPERTY(QVariantMap opponent MEMBER _opponent NOTIFY opponentChanged)
    Q_PROPERTY(int dodgeFee MEMBER _dodgeFee NOTIFY changed)

public:
    enum Step { Connecting, Joining, Searching, Checking, GettingReady, Found };
    Q_ENUM(Step)

    /// Ends the search and returns to the menu.
    Q_INVOKABLE void Exit();
    bool CanExit() const { return PlayersInRoom() < 2; }
    int PlayersInRoom() const { return _step < Searching ? 0 : _step == Searching ? 1 : 2; }

    MyCustomPanel* SearchPanel = nullptr;

signals:
    void searchBegan();
    void opponentChanged();

protected:
    void Start() override;
    void OnApplicationPause(bool isPaused) override;

private:
    void OnSearchBegan();
    void OnSearchStep(CoreEntity search);
    void ShowStep(Step step);
    void OnSearchEnded();
    Routine ShowWaitingTime();
    Routine ShowCountdownToMatch();
    void HideMenu();
    void ShowMenu();

    Step _step = Connecting;
    int _secondsWaited = 0;
    /// The number that the countdown shows, from 3 to 1. The countdown is hidden if this is 0.
    int _countdown = 0;
    QVariantMap _table;
    QVariantMap _me;
    QVariantMap _opponent;
    int _dodgeFee = 0;

    bool _hasHiddenMenu = false;
    Routine _counting;

    bool _isNextPauseForgiven = true;
    bool _hasAbandonedSearch = false;
};
