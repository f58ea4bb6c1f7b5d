#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// A balance as the player sees it: it counts towards what a request has made of it.
class BalanceView : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int shown MEMBER Shown NOTIFY shownChanged)

public:
    /// This much of the next gain lies in a closed envelope. It isn't shown before `ShowHiddenGain`.
    void HideNextGain(int amount) { _gainInClosedEnvelope = amount; }
    void ShowHiddenGain();

    int Shown = 0;
    /// The number stands still, as what is being opened may hold some.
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

    /// What the last match paid, and how much of that is extra.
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
