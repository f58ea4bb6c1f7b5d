#pragma once

#include <QHash>
#include <QMap>
#include <QString>

/// All that the player has, thing by thing: "coins", "gifts", "avatar 1049", "plus until". What is missing is 0.
using Belongings = QMap<QString, int>;

/// As the running game shows it.
Belongings BelongingsOnDevice();
/// As a back end keeps it.
Belongings BelongingsInRecords(const QHash<QString, QString>& userData, const QHash<QString, int>& statistics, const QString& name);

/// Whether it is one of these, or of one of these kinds.
bool StartsWithAny(const QStringList& kinds, const QString& thing);

/// The number of the day.
int DayNumber(const QString& date);
