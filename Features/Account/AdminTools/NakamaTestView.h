#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Implements the Nakama buttons in the test panel. They only work in debug mode, because some of them give the player rating points or
/// items.
class NakamaTestView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString nakamaId MEMBER _nakamaId NOTIFY changed)

public:
    Q_INVOKABLE static void TestSendUserData();
    /// Raises the seasonal rating by 100 points and the weekly rating by 2, before any bonuses.
    Q_INVOKABLE static void TestSendStatistics();
    Q_INVOKABLE static void TestPurchaseItem();
    Q_INVOKABLE static void ShowInventory();
    Q_INVOKABLE static void _SendUserStorage();
    /// Creates a leaderboard on the server for each statistic in `boardKinds`.
    Q_INVOKABLE void TestCreateLeadrboards();
    Q_INVOKABLE static void CreateRatingLeaderboards();

protected:
    void Start() override;

private:
    QString _nakamaId;
    Routine _creatingBoards;
};
