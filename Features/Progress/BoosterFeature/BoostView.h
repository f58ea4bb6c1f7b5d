#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/BoosterFeature/Components.h"

/// The boosts on sale, the player's active boost, and notices about its bonuses.
class BoostView : public SceneObject, public Singleton<BoostView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* products READ Products CONSTANT)
    /// Notices about bonuses from the boost, at most one for each `BoostBonusType`.
    Q_PROPERTY(Rows* notices READ Notices CONSTANT)
    /// The remaining days of the boost, including today, or 0 if no boost is active.
    Q_PROPERTY(int daysLeft READ DaysLeft NOTIFY changed)

public:
    Q_INVOKABLE static void OnBuyBoostClicked(int days) { BoostPurchase::Buy(days); }
    Q_INVOKABLE static void OnMenuBoostedAccountSignClicked();
    Q_INVOKABLE void ForgetNotices();
    Q_INVOKABLE static void OnTestBoostedHappenedClicked();

    Rows* Products() { return &_products; }
    Rows* Notices() { return &_notices; }
    static int DaysLeft();

signals:
    void bonusAdded();

protected:
    void Start() override;

private:
    void ShowProducts();
    static void AnnounceBoost();
    void ShowNotice(BoostBonusHappened bonus);

    Rows _products;
    Rows _notices;
    QMap<BoostBonusType, QVariantMap> _noticesByType;
};
