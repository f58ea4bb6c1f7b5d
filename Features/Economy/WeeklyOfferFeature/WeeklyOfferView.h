#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

class WeeklyOfferView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// One row for each displayed offer. Its `item` is the result of `CatalogueView::RowOf`.
    Q_PROPERTY(Rows* offers READ Offers CONSTANT)
    Q_PROPERTY(bool isOnMenu MEMBER IsOnMenu NOTIFY changed)
    Q_PROPERTY(QList<int> timeLeft MEMBER TimeLeft NOTIFY changed)

public:
    Q_INVOKABLE static void OnOfferClicked(int kind, int id);

    Rows* Offers() { return &_offers; }

    /// True if the menu shows a button for the weekly offers. The button is hidden if the player owns all displayed items.
    bool IsOnMenu = false;
    /// The days, hours and minutes until the offers end.
    QList<int> TimeLeft{0, 0, 0};

protected:
    void Start() override;

private:
    void ShowOffers();
    Routine CountDown();

    Rows _offers;
    Routine _countdown;
};
