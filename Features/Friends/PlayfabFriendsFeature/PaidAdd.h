#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Pays for adding the friend in `AddThisFriendAfterUserPaid`, or cancels the addition.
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
