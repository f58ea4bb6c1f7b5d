#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// Where levels and the premium pass are bought.
class BP2PurchaseView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// What can be had for a video, and for gems: points, price, and the last level at which they are worth it.
    Q_PROPERTY(QVariantMap pointOffers READ PointOffers CONSTANT)
    /// The normal pass and, while there are levels enough to come, the plus pass.
    Q_PROPERTY(Rows* offers READ Offers CONSTANT)

public:
    static constexpr auto WindowName = "battle-pass-premium";

    Q_INVOKABLE static void OnOfferClicked(int productId);
    Q_INVOKABLE static void LevelUp1();
    Q_INVOKABLE static void LevelUp5();
    Q_INVOKABLE static void VidAdd();

    static QVariantMap PointOffers();
    Rows* Offers() { return &_offers; }

signals:
    void passObtained(bool isPlus);

protected:
    void Start() override;

private:
    void OnPassObtained();
    void ShowOffers();

    Rows _offers;
};
