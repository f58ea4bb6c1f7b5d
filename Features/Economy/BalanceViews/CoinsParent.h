#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <QPointer>

/// Animates coins or gems that fly to the displayed balance. Their images are the child items of `handful`, and are reused for later
/// animations.
class CoinsParent : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQuickItem* handful MEMBER Handful)
    Q_PROPERTY(QQuickItem* destination MEMBER Destination)
    Q_PROPERTY(int flying MEMBER Flying NOTIFY flyingChanged)
    Q_PROPERTY(bool mustLeaveRoomForCards MEMBER MustLeaveRoomForCards NOTIFY flyingChanged)

public:
    /// Starts the animation at the centre of `from`, or of this item if `from` is null.
    void ShowCoins(const QQuickItem* from = nullptr);

    QQuickItem* Handful = nullptr;
    QPointer<QQuickItem> Destination;
    int Flying = 0;
    bool MustLeaveRoomForCards = false;

signals:
    void flyingChanged();
    void landed();

protected:
    virtual void PlaySound() const = 0;

private:
    Routine LaunchCoins(QPointF middle);
    void LaunchCoin(QQuickItem* coin, QPointF start);
    void FlyToBalance(QQuickItem* coin);
    void Land(QQuickItem* coin);
    void ChangeFlying(int difference);

    Routine _launching;
};

class CreditCoinsParent : public CoinsParent, public Singleton<CreditCoinsParent> {
    Q_OBJECT
    QML_ELEMENT

public:
    using CoinsParent::CoinsParent;

protected:
    void PlaySound() const override;
};

class GemCoinsParent : public CoinsParent, public Singleton<GemCoinsParent> {
    Q_OBJECT
    QML_ELEMENT

public:
    using CoinsParent::CoinsParent;

protected:
    void PlaySound() const override;
};
