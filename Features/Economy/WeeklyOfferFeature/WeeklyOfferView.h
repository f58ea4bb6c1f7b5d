#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The items of the week and the time that is left to buy them.
class WeeklyOfferView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// Each has its `item`, as the catalogue shows it.
    Q_PROPERTY(Rows* offers READ Offers CONSTANT)
    Q_PROPERTY(bool isOnMenu MEMBER IsOnMenu NOTIFY changed)
    Q_PROPERTY(QList<int> timeLeft MEMBER TimeLeft NOTIFY changed)

public:
    Q_INVOKABLE static void OnOfferClicked(int kind, int id);

    Rows* Offers() { return &_offers; }

    /// Something on offer is not the player's yet.
    bool IsOnMenu = false;
    /// Days, hours and minutes.
    QList<int> TimeLeft{0, 0, 0};

protected:
    void Start() override;

private:
    void ShowOffers();
    Routine CountDown();

    Rows _offers;
    Routine _countdown;
};
