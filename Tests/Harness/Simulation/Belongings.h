#pragma once

#include <QHash>
#include <QMap>
#include <QString>

/// Things that the player has, by name, such as "coins", "gifts", "avatar 1049" or "plus until". A thing that they don't have is 0 or
/// missing.
using Belongings = QMap<QString, int>;

/// Returns the player's belongings according to the running application.
Belongings BelongingsOnDevice();
/// Returns the belongings in a back end's records.
Belongings BelongingsInRecords(const QHash<QString, QString>& userData, const QHash<QString, int>& statistics, const QString& name);

/// Returns whether the name of the thing begins with one of `kinds`.
bool StartsWithAny(const QStringList& kinds, const QString& thing);

/// Returns the Julian day number of a date such as "2026-12-01".
int DayNumber(const QString& date);
