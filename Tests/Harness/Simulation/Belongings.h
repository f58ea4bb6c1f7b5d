#pragma once

#include <QHash>
#include <QMap>
#include <QString>

/// Everything that the player has, by name, such as "coins", "gifts", "avatar 1049" or "plus until". A missing entry counts as 0.
using Belongings = QMap<QString, int>;

/// Returns the belongings that the running game shows.
Belongings BelongingsOnDevice();
/// Returns the belongings in a back end's records.
Belongings BelongingsInRecords(const QHash<QString, QString>& userData, const QHash<QString, int>& statistics, const QString& name);

/// Returns whether the name of the thing begins with one of `kinds`.
bool StartsWithAny(const QStringList& kinds, const QString& thing);

/// Returns the Julian day number of a date such as "2026-12-01".
int DayNumber(const QString& date);
