#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Lets the player pay to add the friend in `AddThisFriendAfterUserPaid`, or cancel.
class PaidAdd : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int price MEMBER Price CONSTANT)

public:
    /// In gems.
    static constexpr int Price = 3;

    Q_INVOKABLE static void PayWithGems();
    Q_INVOKABLE static void PayWithVideo();
    Q_INVOKABLE static void Cancel();
};
