#pragma once

#include "Platform/Json.h"

#include <array>

namespace Local {

class LocalServer;

enum class Side { PlayFab, Nakama, Both };

/// What the studio has set up on the back ends. It is read from `title.ini`, which describes its own form.
class Title {
public:
    /// Throws `std::runtime_error` if the file cannot be read or understood.
    Title(const LocalServer& server, const QString& path);

    /// With the dates and addresses of this moment filled in.
    QHash<QString, QString> Data(Side side = Side::PlayFab) const;
    /// One of them.
    QString Text(const QString& key) const { return FillPlaceholders(_data[0].value(key)); }
    void Set(const QString& key, const QString& value, Side side = Side::Both);
    void Remove(const QString& key, Side side = Side::Both);
    void Clear(Side side = Side::Both);

    /// In PlayFab's form.
    QList<Json> Catalog;
    /// "set", "sum" or "weekly sum", by name.
    QHash<QString, QString> Statistics;
    /// The balances of a new player, by currency.
    QHash<QString, QString> Currencies;
    /// The ids of each store's items, with spaces between them.
    QHash<QString, QString> Stores;

private:
    void ApplyLine(const QString& section, const QString& key, const QString& value);
    QString FillPlaceholders(QString value) const;

    const LocalServer& _server;
    std::array<QHash<QString, QString>, 2> _data;
};

/// The next Monday at 00:00 UTC, when what is weekly begins anew.
QDateTime EndOfWeek(const QDateTime& now);
/// The number of the current week, counted from 1970.
qint64 WeekNumber(const QDateTime& now);
/// The text of "Granted" in the user data of a player who was among the best hundred of the last week. Both back ends write the
/// same one, so that the game pays it once.
QString WeeklyPrize(qsizetype place, const QDateTime& now);

} // namespace Local
