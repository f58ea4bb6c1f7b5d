#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// Sells battle pass experience and the premium passes.
class BP2PurchaseView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// Experience points available for gems or for watching a video. Each offer has its "points", its "price", and the "lastLevel" at
    /// which it is available.
    Q_PROPERTY(QVariantMap pointOffers READ PointOffers CONSTANT)
    /// The normal pass and the plus pass, which comes with experience points. The plus pass is missing if too few levels are left to use
    /// all these points.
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
