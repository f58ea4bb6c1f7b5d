#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The three bonuses for online matches, and the ways to pay for them.
class BounsView : public SceneObject, public Singleton<BounsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* bonuses READ Bonuses CONSTANT)
    Q_PROPERTY(int activeCount MEMBER _activeCount NOTIFY changed)

public:
    enum Bonus { Double, Shield, HalfFee };
    Q_ENUM(Bonus)

    static constexpr int GemPrice = 3;

    Q_INVOKABLE static void PayWithGems(Bonus bonus);
    /// Spends a token to activate the bonus. If the player has no token for this bonus, calls `PayWithVideo` instead. Does nothing if the
    /// bonus is already active.
    Q_INVOKABLE static void PayWithToken(Bonus bonus);
    Q_INVOKABLE static void PayWithVideo(Bonus bonus);

    Rows* Bonuses() { return &_bonuses; }

protected:
    void Start() override;

private:
    void ShowBonuses();

    Rows _bonuses;
    int _activeCount = 0;
};
