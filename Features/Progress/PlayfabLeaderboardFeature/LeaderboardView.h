#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"

/// A loaded leaderboard, shown by `LeaderboardList.qml`.
class BoardView : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(Rows* others READ Others CONSTANT)
    /// At most one row: the player's own.
    Q_PROPERTY(Rows* mine READ Mine CONSTANT)
    Q_PROPERTY(bool isLoading READ IsLoading NOTIFY changed)
    Q_PROPERTY(bool hasBoard READ HasBoard NOTIFY changed)

public:
    Rows* Others() { return &_others; }
    Rows* Mine() { return &_mine; }
    bool IsLoading() const { return core.Is<LeaderboardLoading>(); }
    bool HasBoard() const { return _board.has_value(); }

protected:
    void Start() override;
    /// Called when `board` has been loaded, even if this view doesn't show that leaderboard.
    virtual void ApplyBoard(const CurrentLeaderboardBrowsingPage& board) = 0;
    void ShowBoard(const CurrentLeaderboardBrowsingPage& board);
    void ShowNoBoard();

private:
    void GetPlayerProfile(const QString& playFabId);
    void ShowRows();

    std::optional<CurrentLeaderboardBrowsingPage> _board;
    /// Each player's avatar, title and border as ids joined by "|". The key is the player's id.
    QHash<QString, QString> _wornLooks;
    Rows _others;
    Rows _mine;
};

/// The "Leaderboards" window. It ignores the leaderboard of the chat room's games, which has its own view.
class LeaderboardView : public BoardView, public Singleton<LeaderboardView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tab READ CurrentTab NOTIFY pageTurned)
    Q_PROPERTY(int allTimeTab READ CurrentAllTimeTab NOTIFY pageTurned)

public:
    using BoardView::BoardView;

    enum Tab { Week, Season, AllTime };
    Q_ENUM(Tab)
    enum AllTimeTab { Wins, Gifts, Level };

    /// Loads the selected leaderboard. Initially, this is the one for wins.
    Q_INVOKABLE void OnOpened();
    Q_INVOKABLE void OnLeaderboardFootersClicked(int tab);

    int CurrentTab() const;
    int CurrentAllTimeTab() const;

signals:
    void pageTurned();

protected:
    void Start() override;

private:
    void TurnToPage(LeaderboardBrowsingPage page);
    void ApplyBoard(const CurrentLeaderboardBrowsingPage& board) override;

    LeaderboardBrowsingPage _page = LeaderboardBrowsingPage::Online_GameWon;
};
