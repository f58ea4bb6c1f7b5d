#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// What Nakama's buttons in the test panel do. Some give rating and items: outside debug mode all do nothing.
class NakamaTestView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString nakamaId MEMBER _nakamaId NOTIFY changed)

public:
    Q_INVOKABLE static void TestSendUserData();
    /// A rating gain of 100 and a weekly one of 2.
    Q_INVOKABLE static void TestSendStatistics();
    Q_INVOKABLE static void TestPurchaseItem();
    Q_INVOKABLE static void ShowInventory();
    Q_INVOKABLE static void _SendUserStorage();
    /// Asks the server to make the boards of the statistics.
    Q_INVOKABLE void TestCreateLeadrboards();
    Q_INVOKABLE static void CreateRatingLeaderboards();

protected:
    void Start() override;

private:
    QString _nakamaId;
    Routine _creatingBoards;
};
