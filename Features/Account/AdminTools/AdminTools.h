#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Lets administrators change a player's account through PlayFab's cloud scripts, in debug mode only. The result is logged. The secret key
/// must be entered for each use, and is only sent in the request's header.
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
