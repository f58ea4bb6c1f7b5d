#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Displays a balance. After a purchase or a reward, the number counts up or down to the new balance. Corrections by the back end appear
/// immediately.
class BalanceView : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int shown MEMBER Shown NOTIFY shownChanged)

public:
    /// Leaves `amount` out of the displayed balance until `ShowHiddenGain` is called. Used for a prize in an envelope that the player
    /// hasn't opened yet.
    void HideNextGain(int amount) { _gainInClosedEnvelope = amount; }
    void ShowHiddenGain();

    int Shown = 0;
    /// Pauses the counting animation while the player opens a loot box, so that the number doesn't reveal the prize.
    bool IsFrozen = false;

signals:
    void shownChanged();

protected:
    template <class Request, class FlyingCoins>
    void ListenToRequestsAndFlyCoins();
    template <class Balance>
    void ListenToBalance();

private:
    void OnBalance(int balance);
    Routine CountToTarget();
    void ShowNumber(qint64 number);

    bool _isChangeRequested = false;
    int _gainInClosedEnvelope = 0;
    qint64 _target = 0;
    Routine _counting;
};

class CreditView : public BalanceView, public Singleton<CreditView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl sadImage MEMBER SadImage NOTIFY sadImageChanged)
    Q_PROPERTY(int prize MEMBER Prize NOTIFY prizeChanged)
    Q_PROPERTY(int extra MEMBER Extra NOTIFY prizeChanged)
    Q_PROPERTY(bool isRefund MEMBER IsRefund NOTIFY prizeChanged)

public:
    using BalanceView::BalanceView;

    QUrl SadImage{"qrc:/Assets/Shop/sad-purse-0.svg"};

    /// The coins won in the last match, or the refunded coins if `IsRefund` is true. `Prize` includes `Extra`, the bonus for watching a
    /// video.
    int Prize = 0;
    int Extra = 0;
    bool IsRefund = false;

signals:
    void sadImageChanged();
    void prizeChanged();

protected:
    void Start() override;

private:
    void OnNotEnoughCredit();
    void ShowPrize();
};

class GemView : public BalanceView, public Singleton<GemView> {
    Q_OBJECT
    QML_ELEMENT

public:
    using BalanceView::BalanceView;

protected:
    void Start() override;
};
