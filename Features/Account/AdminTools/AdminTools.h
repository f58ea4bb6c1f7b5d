#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// An administrator changes a player's account through the title's scripts. They work in debug mode only. The secret
/// key is typed for each use and goes nowhere but into the request's header. How it ended is in the log.
class AdminTools : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void AdminCopyPlayerData(
        const QString& oldPlayFabId, const QString& newPlayFabId, const QString& developerSecretKey);
    /// The lists have a "key=value" in each line.
    Q_INVOKABLE static void AdminPlayFabUpdater(
        const QString& targetPlayFabId, const QString& developerSecretKey, const QString& userDataList, const QString& statisticsList);
};
