#pragma once

#include "Platform/Json.h"

#include <array>

namespace Local {

class LocalServer;

enum class Side { PlayFab, Nakama, Both };

/// The configuration of the PlayFab and Nakama stand-ins, including the title data (the back end's settings for all players). Loaded from
/// `title.ini`, which describes its own format.
class Title {
public:
    /// Throws `std::runtime_error` if the file can't be read or is invalid.
    Title(const LocalServer& server, const QString& path);

    /// Returns the title data. Placeholders such as `{day:…}` and `{host}` are replaced by current dates and by the address of this
    /// server.
    QHash<QString, QString> Data(Side side = Side::PlayFab) const;
    /// Returns a single value of PlayFab's title data.
    QString Text(const QString& key) const { return FillPlaceholders(_data[0].value(key)); }
    void Set(const QString& key, const QString& value, Side side = Side::Both);
    void Remove(const QString& key, Side side = Side::Both);
    void Clear(Side side = Side::Both);

    /// The items of the catalogue, in PlayFab's format.
    QList<Json> Catalog;
    /// The update rule for each statistic: "set", "sum", "weekly sum" or "sum on Nakama". On PlayFab, "sum on Nakama" is the same as
    /// "set".
    QHash<QString, QString> Statistics;
    /// The balances of a new player, by currency.
    QHash<QString, QString> Currencies;
    /// For each store id, the ids of its items, separated by spaces.
    QHash<QString, QString> Stores;

private:
    void ApplyLine(const QString& section, const QString& key, const QString& value);
    QString FillPlaceholders(QString value) const;

    const LocalServer& _server;
    std::array<QHash<QString, QString>, 2> _data;
};

/// Returns the next Monday at 00:00 UTC, when weekly statistics are reset.
QDateTime EndOfWeek(const QDateTime& now);
/// Returns the number of the current week, counted from 1970.
qint64 WeekNumber(const QDateTime& now);
/// Returns the prize for a rank in last week's top hundred, such as "ShopProduct-7001-2950". PlayFab and Nakama both store it as "Granted"
/// in the player's user data. The serial number (2950) prevents duplicate grants.
QString WeeklyPrize(qsizetype place, const QDateTime& now);

} // namespace Local
