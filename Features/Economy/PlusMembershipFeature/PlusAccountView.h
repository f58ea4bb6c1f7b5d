#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

class PlusAccountView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isMember READ IsMember NOTIFY changed)
    Q_PROPERTY(int daysLeft READ DaysLeft NOTIFY changed)
    Q_PROPERTY(bool isOffline READ IsOffline NOTIFY changed)
    Q_PROPERTY(bool isRobotOn READ IsRobotOn NOTIFY changed)

public:
    static bool IsMember();
    /// Returns the number of calendar days until the membership ends.
    static int DaysLeft();
    static bool IsOffline();
    static bool IsRobotOn();

protected:
    void Start() override;
};

/// Opens the window that offers a Plus membership. Also offers a cheaper renewal to members whose membership ends in one to six days.
class ResubView : public SceneObject, public Singleton<ResubView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* offers READ Offers CONSTANT)
    Q_PROPERTY(bool isOnMenu READ IsOnMenu NOTIFY changed)
    Q_PROPERTY(bool neverShow READ NeverShow NOTIFY changed)

public:
    /// Renews the membership for 1, 3 or 12 months.
    Q_INVOKABLE static void BuyResub(int months);
    Q_INVOKABLE void OnNeverShowAgainClicked();

    Rows* Offers() { return &_offers; }
    bool IsOnMenu() const { return _isEndingSoon && !NeverShow(); }
    static bool NeverShow();

protected:
    void Start() override;

private:
    void UpdateEndWarning();
    void ShowOffers();

    Rows _offers;
    bool _isEndingSoon = false;
};
