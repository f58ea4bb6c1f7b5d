#pragma once

#include "Features/Progress/PlayfabLeaderboardFeature/LeaderboardView.h"

/// The leaderboard for wins in the public chat room's mini-games.
class MiniGameLeaderboardView : public BoardView, public Singleton<MiniGameLeaderboardView> {
    Q_OBJECT
    QML_ELEMENT

public:
    using BoardView::BoardView;

private:
    void ApplyBoard(const CurrentLeaderboardBrowsingPage& board) override
    {
        if (board.Page == LeaderboardBrowsingPage::TotalChatRoomMiniGameWon)
            ShowBoard(board);
    }
};
