#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Lets administrators change a player's account through PlayFab's cloud scripts, in debug mode only. The secret key must be entered for
/// each use. The result is logged.
class AdminTools : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void AdminCopyPlayerData(
        const QString& oldPlayFabId, const QString& newPlayFabId, const QString& developerSecretKey);
    /// Both lists have one "key=value" pair per line.
    Q_INVOKABLE static void AdminPlayFabUpdater(
        const QString& targetPlayFabId, const QString& developerSecretKey, const QString& userDataList, const QString& statisticsList);
};
